using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>One record in memory, beside its bytes as of the last commit.</summary>
abstract class Slot(Keeper keeper, string name, long key, byte[]? saved)
{
    bool isTouched;

    public uint Owner => keeper.Owner;

    public string Name => name;

    public long Key => key;

    /// <summary>Null when there was no such record.</summary>
    public byte[]? Saved { get; private set; } = saved;

    /// <summary>Told when the transaction that touched the record is over, whichever way.</summary>
    public Action<Slot>? Settled { get; init; }

    /// <summary>The record as it is now; null when it has been removed.</summary>
    public abstract byte[]? Bytes();

    public void Committed(byte[]? bytes)
    {
        (Saved, isTouched) = (bytes, false);
        Settled?.Invoke(this);
    }

    public void Undo()
    {
        Revert();
        Committed(Saved);
    }

    protected abstract void Revert();

    protected void MarkTouched()
    {
        if (isTouched) return;
        isTouched = true;
        keeper.Ledger?.Touched(this);
    }
}

/// <inheritdoc/>
sealed class Slot<T>(Keeper keeper, string name, long key, byte[]? saved) : Slot(keeper, name, key, saved) where T : class, IMessage<T>, new()
{
    public T? Value { get; private set; } = Parse(saved);

    /// <summary>Whoever looks may change it.</summary>
    public T? Touch()
    {
        MarkTouched();
        return Value;
    }

    public void Set(T? value)
    {
        MarkTouched();
        Value = value;
    }

    public override byte[]? Bytes() => Value?.ToByteArray();

    protected override void Revert() => Value = Parse(Saved);

    static T? Parse(byte[]? bytes) => bytes is null ? null : Wire.Messages.Parse<T>(bytes);
}
