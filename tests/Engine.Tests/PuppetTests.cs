/*
 * Checks that puppets play their clips, report events and ends, and place their bones. The
 * constructor puts a PuppetRenderer on a scene object and lets the puppet's Complete and Event
 * handlers write to one list, so clip names and event names stand there in the order they came.
 * Time passes through Loop.Advance, or through Puppet.Advance where a test moves the puppet alone.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public class PuppetTests : Headless
{
    /// <summary>
    /// Positions are in hundredths of a scene unit and relative to the parent: the head at (-50,
    /// 20) on the body at (0, 40) stands at (-0.5, 0.6) from the object.
    /// </summary>
    static readonly PuppetData data = PuppetData.Parse("dragon", """
        {
          "size": [200, 100],
          "parts": [ { "name": "body", "at": [0, 40] }, { "name": "head", "parent": "body", "at": [-50, 20] } ],
          "clips": {
            "idle": { "length": 1, "moves": ["breathe"] },
            "attack": { "length": 0.5, "events": { "start": 0, "hit": [0.2, 0.3], "end": 0.5 } },
            "nod": { "length": 1, "keys": { "body": { "turn": [[0, 0], [1, 90, "linear"]] }, "head": { "x": [[0, 0, "linear"], [1, 10]] } } }
          }
        }
        """);

    readonly PuppetRenderer host;
    readonly List<string> heard = [];

    public PuppetTests()
    {
        host = new SceneObject("dragon").Add<PuppetRenderer>();
        host.Data = data;
        host.Puppet.Complete = e => heard.Add(e.Clip);
        host.Puppet.Event = (_, name) => heard.Add(name);
    }

    /// <summary>
    /// The looped attack has run 0.5 + 0.4 seconds after 0.9, so its second round has passed both
    /// hits but not the end. A missing clip has no length and completes once even when looped,
    /// instead of for ever.
    /// </summary>
    [Theory]
    [InlineData("idle", false, 2.5f, "idle")]
    [InlineData("idle", true, 2.5f, "idle idle")]
    [InlineData("attack", false, 3, "start hit hit end attack")]
    [InlineData("attack", true, 0.9f, "start hit hit end attack start hit hit")]
    [InlineData("missing", false, 1, "missing")]
    [InlineData("missing", true, 1, "missing")]
    public void Clips_tell_what_they_pass_and_every_end(string clip, bool loop, float seconds, string expected)
    {
        host.Puppet.Play(0, clip, loop);
        Loop.Advance(seconds);
        Assert.Equal(expected, string.Join(" ", heard));
    }

    [Fact]
    public void A_missing_clip_completes_on_the_next_update_for_handlers_that_came_after_the_call()
    {
        host.Data = null;
        PuppetEntry entry = host.Puppet.Play(0, "open", false);
        // Passing no time must not complete the entry, or the handler added below would come too
        // late and ends would stay 0.
        host.Puppet.Advance(0);
        int ends = 0;
        entry.Complete += _ => ends++;
        Assert.Equal(0, entry.End);
        Loop.Advance(1);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Clips_hold_while_nothing_moves_them()
    {
        host.Object.Active = false;
        host.Puppet.Play(0, "attack", false);
        Loop.Advance(1);
        host.Object.Active = true;
        host.Puppet.TimeScale = 0;
        // Each of the three brakes is held for a second, twice the length of the clip, and not
        // even the event at time 0 may come.
        Loop.Advance(1);
        host.Puppet.TimeScale = 1;
        Clock.TimeScale = 0;
        Loop.Advance(1);
        Assert.Empty(heard);
        Clock.TimeScale = 1;
        Loop.Advance(1);
        Assert.Equal("attack", heard[^1]);
    }

    [Fact]
    public void Handlers_chain_clips_in_a_circle_and_hide_the_object()
    {
        host.Puppet.Complete = e =>
        {
            heard.Add(e.Clip);
            if (heard.Count == 4) host.Object.Active = false;
            else host.Puppet.Play(0, e.Clip == "idle" ? "gone" : "idle", false);
        };
        host.Puppet.Play(0, "gone", false);
        Loop.Advance(10);
        Assert.Equal(["gone", "idle", "gone", "idle"], heard);
    }

    [Fact]
    public void Queued_clips_follow_the_present_one()
    {
        host.Puppet.Play(0, "attack", false);
        host.Puppet.Event = null;
        // The delay counts from the end of the attack: idle starts at 0.5 + 0.5 = 1. After 2.1
        // seconds it has completed one round and stands 0.1 into the next.
        host.Puppet.Queue(0, "idle", true, 0.5f);
        Loop.Advance(0.9f);
        Assert.Equal("attack", host.Puppet.Current(0)!.Clip);
        Loop.Advance(1.2f);
        Assert.Equal(["attack", "idle"], heard);
        Assert.InRange(host.Puppet.Current(0)!.Time, 0.05f, 0.15f);
    }

    [Fact]
    public void Bones_follow_the_pose_and_take_what_code_writes()
    {
        host.Transform.LocalPosition = new(10, 0, 0);
        PuppetBone head = host.Puppet.Bone("head")!;
        Near(new(9.5f, 0.6f), head.WorldPosition);
        host.Puppet.Play(0, "nod", false);
        host.Puppet.Advance(1);
        // The head has moved to (-40, 20) on a body turned by 90 degrees, which makes it (-20,
        // -40). With the body's (0, 40) that is (-20, 0), or 0.2 left of the object at 10.
        Near(new(9.8f, 0), head.WorldPosition);
        host.Puppet.ScaleX = -1;
        Near(new(10.2f, 0), head.WorldPosition);
        host.Puppet.ScaleX = 1;
        head.LocalPosition = new(0, 100);
        Near(new(9, 0.4f), head.WorldPosition);
        host.Puppet.ClearTracks();
        host.Puppet.SetupPose();
        Near(new(9.5f, 0.6f), head.WorldPosition);
        Assert.Null(host.Puppet.Bone("tail"));
    }

    [Fact]
    public void Clips_can_be_asked_about_without_playing_and_faults_are_named()
    {
        PuppetData small = PuppetData.Parse("small", """{ "size": [10, 10], "sprite": "x", "clips": { "idle": { "length": 3 } } }""");
        Assert.Equal((3, 0, true, false), (small.DurationOf("idle"), small.DurationOf("attack"), small.HasClip("idle"), small.HasClip("attack")));
        Assert.Equal([new("start", 0), new("hit", 0.2f), new("hit", 0.3f), new("end", 0.5f)], data.EventsOf("attack"));
        FormatException error = Assert.Throws<FormatException>(() => PuppetData.Parse("bad", """{ "clips": { "a": { "length": 1, "moves": ["fly"] } } }"""));
        Assert.Contains("fly", error.Message);
    }

    [Fact]
    public void A_part_turns_towards_its_aim()
    {
        host.Data = PuppetData.Parse("tower", """
            { "parts": [ { "name": "ik", "at": [-100, 50] }, { "name": "barrel",
             "at": [0, 50], "aim": "ik" }, { "name": "attack", "parent": "barrel", "at": [-30, 0] } ] }
            """);
        PuppetBone muzzle = host.Puppet.Bone("attack")!;
        Near(new(-0.3f, 0.5f), muzzle.WorldPosition);
        // At rest the barrel points left. With the aim straight above, the muzzle's 30 to the left
        // become 30 upwards, from 0.5 to 0.8.
        host.Puppet.Bone("ik")!.LocalPosition = new(0, 500);
        Near(new(0, 0.8f), muzzle.WorldPosition);
        host.Puppet.ScaleX = -1;
        host.Puppet.Bone("ik")!.LocalPosition = new(-100, 50);
        Near(new(0.3f, 0.5f), muzzle.WorldPosition);
    }

    [Fact]
    public void A_weapon_is_mirrored_for_an_aim_to_its_right_and_so_stays_upright()
    {
        host.Data = PuppetData.Parse("tower", """
            { "parts": [ { "name": "ik", "at": [-100, 50] }, { "name": "mount", "at": [0, 50], "faces": "ik" },
              { "name": "barrel", "parent": "mount", "aim": "ik" }, { "name": "sight", "parent": "barrel", "at": [-30, 10] } ] }
            """);
        host.Puppet.Bone("ik")!.LocalPosition = new(100, 50);
        // Mirroring takes the sight from (-30, 10) to (30, 10), so it stays above the barrel. A
        // half turn would give (30, -10) and a height of 0.4.
        Near(new(0.3f, 0.6f), host.Puppet.Bone("sight")!.WorldPosition);
    }

    static void Near(Vector2 expected, Vector3 place)
    {
        Assert.Equal(expected.X, place.X, 3);
        Assert.Equal(expected.Y, place.Y, 3);
    }
}
