using System.Numerics;

namespace Ravok.Rules;

/// <summary>The last few searches. When a building falls a whole swarm asks for the same ways in one step, from a handful of cells.</summary>
sealed class PathMemory
{
    readonly Answer[] answers = [.. Enumerable.Range(0, 64).Select(_ => new Answer())];
    int count, next;

    /// <summary>All that a search depends on, but for the walls.</summary>
    /// <param name="Victim">Null on the way to a place.</param>
    public readonly record struct Question(Node Start, Node End, int Attacker, LogicMapObject? Victim, Vector2 VictimPlace);

    /// <summary>Whenever a wall has changed.</summary>
    public void Forget() => count = next = 0;

    public Answer? Find(in Question question)
    {
        foreach (Answer answer in answers.AsSpan(0, count))
            if (answer.Question.Start == question.Start && answer.Question == question) return answer;
        return null;
    }

    /// <summary>Takes the way to the node over, in the place of the oldest.</summary>
    public Answer Keep(in Question question, Node? last)
    {
        Answer answer = answers[next];
        (count, next) = (Math.Max(count, next + 1), (next + 1) % answers.Length);
        (answer.Question, answer.Cost) = (question, last?.spentCost ?? 0);
        answer.Nodes.Clear();
        for (Node? node = last; node is not null; node = node.previousNode) answer.Nodes.Add(node);
        answer.Nodes.Reverse();
        return answer;
    }

    /// <summary>The cells from start to end, and what it costs to walk them.</summary>
    public sealed class Answer
    {
        public readonly List<Node> Nodes = new(64);
        public Question Question;
        public double Cost;
    }
}
