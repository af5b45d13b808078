using System.Text.Json.Nodes;
using Ravok.Engine;

namespace Ravok.Drive;

sealed partial class Player
{
    [Subject("devices")]
    static JsonNode SeeDevices() => new JsonObject { ["sound"] = Devices.Speaker is not NoSpeaker, ["gpu"] = Devices.Graphics.HasGpu };
}
