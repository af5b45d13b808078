/*
 * Builds a template, clones it 1,500 times onto a board and times four things: replacing all
 * clones, a step of the loop, a trip into the pool and back, and a step with tweens. The order
 * matters, as the first measurement fills the array that the others work on, and the tweens would
 * weigh on the plain step.
 */
using System.Diagnostics;
using System.Numerics;
using Ravok.Engine;

namespace Ravok.Bench;

/// <summary>What the scene tree costs without any drawing: a full board of 1,500 objects of nine parts each.</summary>
static class SceneWork
{
    const int Objects = 1500, Rounds = 40;

    sealed class Part : Component
    {
        [Authored] public string Label = "part";
        [Authored] public Transform? Anchor;
        public int Ticks;

        protected internal override void Update() => Ticks++;
    }

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        Loop.StartHeadless();
        SceneObject template = SceneObject.NewTemplate("Object"), board = new("Board"), pool = new("Pool");
        template.Add<BoxCollider>();
        for (int i = 0; i < 8; i++)
        {
            SceneObject part = new($"part{i}", template.Transform);
            part.Add<SpriteRenderer>();
            // Holds for 0 and 4, so an object has two of these, and 1,500 objects have the 3,000
            // components of the second row.
            if (i % 4 == 0) part.Add<Part>().Anchor = template.Transform;
        }
        SceneObject[] objects = new SceneObject[Objects];
        double clone = Time(() =>
        {
            for (int i = 0; i < Objects; i++)
            {
                // The first round finds only nulls here; the other 39 pay for destroying as well
                // as cloning.
                Scenes.Destroy(objects[i]);
                objects[i] = Scenes.Clone(template, board.Transform);
            }
        });
        double update = Time(() => Loop.Step());
        double pooled = Time(() =>
        {
            // Two passes, so that the whole board lies in the pool before the first object
            // returns.
            foreach (SceneObject o in objects)
            {
                o.Transform.SetParent(pool.Transform, keepWorld: false);
                o.Active = false;
            }
            foreach (SceneObject o in objects)
            {
                o.Transform.SetParent(board.Transform, keepWorld: false);
                o.Active = true;
            }
        });
        // A move and a scale for each object make 3,000 tweens. They are created outside the
        // timing, which covers only their running.
        foreach (SceneObject o in objects)
            Tweens.Sequence().Append(o.Transform.LocalMoveTo(new Vector3(3, 3, 0), 0.5f)).Join(o.Transform.ScaleTo(1.2f, 0.5f)).SetLoops(-1, LoopKind.Yoyo);
        double tweened = Time(() => Loop.Step());
        StaticState.ResetAll();
        // A round of 15 ms, for example, is 15 / 1500 * 1000 = 10 µs for one object.
        return
        [
            ("clone and destroy one object of the board", $"{clone / Objects * 1000:0.0} µs", ""),
            ("frame with 3,000 updating components", $"{update:0.00} ms", ""),
            ("1,500 objects into their pool and back", $"{pooled:0.00} ms", ""),
            ("frame with 3,000 tweens on them", $"{tweened:0.00} ms", ""),
        ];
    }

    /// <summary>The middle one of some rounds, in milliseconds.</summary>
    static double Time(Action round)
    {
        double[] costs = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            round();
            costs[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Sorting keeps a single slow round out of the result: index 20 of 40 is the upper of the
        // two middle ones.
        Array.Sort(costs);
        return costs[Rounds / 2];
    }
}
