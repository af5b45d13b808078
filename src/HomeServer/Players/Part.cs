using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>A piece of a player's state. Whatever a handler does to it is found and saved when the handler has ended.</summary>
public interface IPart
{
    /// <summary>Adds what may have changed since it was last asked.</summary>
    void Collect(List<KeyValuePair<int, byte[]>> changes);

    void Load(IReadOnlyDictionary<int, byte[]> saved);
}

/// <summary>One record.</summary>
public sealed class Part<T>(int number) : IPart where T : IMessage<T>, new()
{
    T value = new();
    bool looked;

    public T Value
    {
        get
        {
            // Whoever looks may change it.
            looked = true;
            return value;
        }
        set
        {
            looked = true;
            this.value = value;
        }
    }

    public void Collect(List<KeyValuePair<int, byte[]>> changes)
    {
        if (looked) changes.Add(new(number, value.ToByteArray()));
        looked = false;
    }

    public void Load(IReadOnlyDictionary<int, byte[]> saved)
    {
        looked = false;
        value = Wire.Messages.Parse<T>(saved.GetValueOrDefault(number));
    }
}
