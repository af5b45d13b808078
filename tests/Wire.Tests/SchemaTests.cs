/*
 * Guards the protobuf messages against changes that would break stored or sent data. One test
 * turns the descriptors into lines of text and compares them with schema.lock; on a difference it
 * writes the new list and fails with the command that accepts it. The others check samples in both
 * directions, from JSON to exact bytes and back, the order of map entries, and the lookup of
 * message classes by name.
 */
using System.Runtime.CompilerServices;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Ravok.WireTests;

public class SchemaTests
{
    /// <summary>
    /// The order here is the order of the lines in schema.lock. A schema that is not listed goes
    /// unchecked, so a new one must be added.
    /// </summary>
    static readonly FileDescriptor[] files =
    [
        Client.ClientReflection.Descriptor, Config.ConfigReflection.Descriptor, Data.DataReflection.Descriptor,
        Network.NetworkReflection.Descriptor, Recharge.RechargeReflection.Descriptor, Cmd.CmdReflection.Descriptor,
        Track.TrackReflection.Descriptor, Server.ServerReflection.Descriptor, Mq.MqReflection.Descriptor, Mq.TrackGenReflection.Descriptor
    ];

    [Fact]
    public void Schemas_are_what_peers_and_saves_rely_on()
    {
        // The first line of the lock is copied over, so it may hold any text but must exist. The
        // other lines must match in content and in order.
        string[] locked = File.ReadAllLines("schema.lock"), built = [locked[0], .. files.SelectMany(Lines)];
        if (!locked.SequenceEqual(built))
            Assert.Fail($"""
                The messages differ from tests/Wire.Tests/schema.lock in {Names(locked.Except(built).Concat(built.Except(locked)))}.
                Every field that was there must keep its number and type, because saves hold these messages. If that is so, take the new list:
                cp {WriteNewLock(built)} tests/Wire.Tests/schema.lock
                """);
        // Marking another field as deprecated, or clearing one of these two, fails here even after
        // the lock was renewed.
        Assert.Equal(["gold", "goldLimit"], files.SelectMany(f => f.MessageTypes)
            .SelectMany(m => m.Fields.InDeclarationOrder()).Where(f => f.GetOptions()?.Deprecated == true).Select(f => f.Name));
    }

    /// <summary>Of files, messages and enumerations.</summary>
    static string Names(IEnumerable<string> lines) =>
        string.Join(", ", lines.Select(line => line.Split(':', ' ')).Select(words => words[0] is "file" or "enum" ? words[1] : words[0]).Distinct());

    /// <summary>
    /// The compiler fills in the path of this source file, from which the root is found two folders
    /// up. It runs while the failure message is being built, so a passing run writes nothing. The
    /// returned path is relative, because the cp command is meant for the root.
    /// </summary>
    static string WriteNewLock(string[] lines, [CallerFilePath] string here = "")
    {
        string root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", "..")), path = Path.Combine("out", "schema.lock");
        Directory.CreateDirectory(Path.Combine(root, "out"));
        File.WriteAllLines(Path.Combine(root, path), lines);
        return path;
    }

    /// <summary>
    /// Yields the file, then its messages, each followed by its nested enumerations, then the
    /// enumerations of the file. The comparison goes by sequence, so a new order here makes the
    /// lock differ.
    /// </summary>
    static IEnumerable<string> Lines(FileDescriptor file)
    {
        string imports = string.Join(' ', file.Dependencies.Select(d => d.Name));
        // The size of the serialized descriptor also gives away many changes that the lines below
        // do not spell out.
        yield return $"file {file.Name} package {file.Package} go {file.GetOptions().GoPackage} "
            + $"bytes {file.SerializedData.Length} imports {(imports == "" ? "-" : imports)}";
        foreach (MessageDescriptor message in file.MessageTypes)
        {
            // TrimEnd removes the space that a message without fields would leave behind its
            // colon.
            yield return $"{message.Name}: {string.Join(", ", message.Fields.InDeclarationOrder().Select(Line))}".TrimEnd();
            foreach (EnumDescriptor nested in message.EnumTypes) yield return Line(nested, $"{message.Name}.{nested.Name}");
        }
        foreach (EnumDescriptor e in file.EnumTypes) yield return Line(e, e.Name);
    }

    static string Line(EnumDescriptor e, string name) => $"enum {name}: {string.Join(' ', e.Values.Select(v => $"{v.Name}={v.Number}"))}";

    /// <summary>
    /// Writes number, name and type, such as "2 count int32". A star marks a repeated field, and a
    /// oneof puts its name and a bar before the type.
    /// </summary>
    static string Line(FieldDescriptor field)
    {
        // Maps are asked for first because they count as repeated too. Fields is indexed by field
        // number here: a map entry has its key in 1 and its value in 2.
        string type = field.IsMap
            ? $"map<{Type(field.MessageType.Fields[1])},{Type(field.MessageType.Fields[2])}>"
            : Type(field) + (field.IsRepeated ? "*" : "");
        return $"{field.FieldNumber} {field.Name} {(field.ContainingOneof == null ? "" : field.ContainingOneof.Name + "|")}{type}";
    }

    static string Type(FieldDescriptor field) => field.FieldType switch
    {
        FieldType.Message => field.MessageType.FullName,
        FieldType.Enum => field.EnumType.FullName,
        _ => field.FieldType.ToString().ToLowerInvariant()
    };

    /// <summary>Class, content as JSON, the bytes it is written as, and other bytes that read as the same message.</summary>
    [Theory]
    [InlineData("Config.Item", """{"id":100001,"count":5}""", "08A18D061005")]
    [InlineData("Config.ProductId", """{"priceCN":6}""", "1D0000C040")]
    [InlineData("Config.Backpack", """{"consumables":[{"id":51,"count":20}],"unlockID":[5,300]}""", "1A0408331014 220305AC02", "1A0408331014 2005 20AC02")]
    [InlineData("Config.MergeEvent", """{"id":100101,"outputCountC":{"min":1,"max":2},"outputC":[{"index":100201,"rate":10}]}""",
        "08858E06 7A0408011002 82010608E98E06100A")]
    [InlineData("Config.NaturalDeath", """{"id":100501,"liveTime":{"min":10,"max":20}}""", "08959106 1204080A1014", "1202080A 12021014 08959106")]
    [InlineData("Config.HarvestEvent", """{"count":-1}""", "10FFFFFFFFFFFFFFFFFF01")]
    [InlineData("Config.ItemUpgrade", """{"targetProgress":"4294967296"}""", "208080808010")]
    [InlineData("Config.NoviceTask", """{"taskType":27}""", "401B")]
    [InlineData("Config.DailyTaskConfig", """{"list":[{"id":1},{"id":2}]}""", "0A020801 0A020802")]
    [InlineData("Data.TapData", """{"count":-1}""", "0801")]
    [InlineData("Data.MaterialData", """{"unlockSequence":[3,300]}""", "420303AC02", "4003 40AC02")]
    [InlineData("Network.MergeObjectEvent", """{"scrapData":{}}""", "4200")]
    [InlineData("Network.ReceivedTimeRechargeRewardEvent", """{"id":5,"day":[1,2]}""", "080512020102", "080510011002")]
    [InlineData("Recharge.CancelOrderEvent", """{"orderId":"5","reason":"abc"}""", "08051203616263")]
    [InlineData("Recharge.CreateOrderEvent", """{"order":{},"level":3}""", "0A002803")]
    [InlineData("Recharge.GetPurchaseDataResponse", """{"data":{"1001":{"buyCount":2}},"totalRecharge":6}""", "0A0708E90712020802 110000000000001840")]
    [InlineData("Server.CommonRequest", """{"cmd":-1}""", "08FFFFFFFFFFFFFFFFFF01")]
    [InlineData("Server.FightHistorySaveData", """{"plunderableMap":{"0":5}}""", "2A021005", "2A0408001005")]
    [InlineData("Server.FightHistorySaveData", """{"plunderableMap":{"7":2}}""", "2A0408071002", "2A0408071001 2A0408071002")]
    [InlineData("Server.FightHistorySaveData", """{"runTimestamp":1,"isAi":true}""", "8101000000000000F03F B00101")]
    [InlineData("Server.UserTrophySaveData", """{"gold":1}""", "3001")]
    [InlineData("Track.NetworkError", """{"data":"abc"}""", "0A03616263")]
    public void Messages_travel_as_these_bytes(string name, string json, string bytes, string? alsoReadFrom = null)
    {
        // An unknown name gives null, so a misspelt row fails on this line.
        MessageDescriptor type = Messages.Create(name)!.Descriptor;
        IMessage message = JsonParser.Default.Parse(json, type);
        byte[] wire = Bytes(bytes);
        // The exact bytes show the encoding of a field: -1 takes ten bytes as a plain varint in
        // Config.HarvestEvent, but one byte in zigzag form in Data.TapData.
        Assert.Equal(wire, message.ToByteArray());
        Assert.Equal(message, type.Parser.ParseFrom(wire));
        // Other writers may choose other bytes for the same message. In Config.Backpack the list
        // 5, 300 is packed as 22 03 05 AC02, but must also be read with a tag before each number,
        // 20 05 20 AC02. Further rows cover split or reordered fields, a written default key and a
        // repeated key, where the last value wins.
        if (alsoReadFrom != null) Assert.Equal(message, type.Parser.ParseFrom(Bytes(alsoReadFrom)));
    }

    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    [Fact]
    public void Maps_keep_the_order_in_which_their_keys_came()
    {
        // Rewards are handed out in map order, on both sides.
        Data.MapData map = Data.MapData.Parser.ParseFrom(Bytes("0A0408091001 0A0408031001 0A0408071001 0A0408091005"));
        // The second entry for 9 has changed its value but not its place, which leaves 9, 3, 7.
        // Removing 3 and setting it again moves it to the end: 9, 7, 3.
        map.Data.Remove(3);
        map.Data[3] = 2;
        // Merging overwrites 7 where it stands and appends the new key 1.
        map.MergeFrom(new Data.MapData { Data = { [7] = 8, [1] = 1 } });
        Assert.Equal([9, 7, 3, 1], map.Clone().Data.Keys);
        // Entries are written in the order of the map, not sorted by key, so the other side sees
        // the same order.
        Assert.Equal("0A0408091005 0A0408071008 0A0408031002 0A0408011001".Replace(" ", ""), Convert.ToHexString(map.ToByteArray()));
    }

    [Fact]
    public void Classes_are_found_by_name_and_nothing_but_messages_is_made()
    {
        Assert.IsType<Network.MergeObjectEvent>(Messages.Create("Network.MergeObjectEvent"));
        // A wrong case, a type that is no message and an empty name must give null, not an
        // exception.
        foreach (string name in new[] { "network.MergeObjectEvent", "Network.Status", "Network.NetworkReflection",
            "Ravok.Wire.Decoder", "System.Diagnostics.Process", "" }) Assert.Null(Messages.Create(name));
        // Null instead of bytes reads as a message with nothing set.
        Assert.Equal(new Network.GetSaveIndexResponse(), Messages.Parse<Network.GetSaveIndexResponse>(null));
    }
}
