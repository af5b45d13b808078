/*
 * Tells scripts whether the speaker device is anything but NoSpeaker.
 */
using System.Text.Json.Nodes;
using Ravok.Engine;

namespace Ravok.Drive;

sealed partial class Player
{
    [Subject("sound")]
    static JsonNode Sound() => new JsonObject { ["card"] = Devices.Speaker is not NoSpeaker };
}
