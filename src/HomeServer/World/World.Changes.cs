namespace Ravok.HomeServer;

// Transactions: whatever one touches, of any player and of the world, is saved together or not at all.
public sealed partial class World
{
    static readonly KeptMany<Saved.Number> counters = new("counters");

    bool isChanging;

    /// <summary>
    /// Runs under the world's lock, as one transaction; inside a handler it is a part of that one. When it fails, or the disk does, all is
    /// undone and the exception goes on.
    /// </summary>
    public T Change<T>(Func<T> change)
    {
        lock (this)
        {
            ObjectDisposedException.ThrowIf(IsClosed, this);
            if (isChanging) return change();
            isChanging = true;
            try
            {
                T result = change();
                isChanging = false;
                Ledger.Commit();
                return result;
            }
            catch
            {
                isChanging = false;
                Ledger.Undo();
                throw;
            }
        }
    }

    /// <inheritdoc cref="Change{T}"/>
    public void Change(Action change) => Change(() =>
    {
        change();
        return true;
    });

    /// <summary>A transaction that nobody waits for: a failure is only logged.</summary>
    public void TryChange(string what, Action change)
    {
        try
        {
            Change(change);
        }
        catch (Exception e)
        {
            if (!IsClosed) Fault($"{what} failed: {e}");
        }
    }

    /// <summary>Done once the transaction under way is on the disk, and never when it is undone.</summary>
    public void AfterCommit(Action action) => Ledger.AfterCommit(action);

    /// <summary>Done when the transaction under way is undone: for what a feature holds in memory beside its records.</summary>
    public void AfterUndo(Action action) => Ledger.AfterUndo(action);

    /// <summary>The next number of a counter that is saved with the world: keys for guilds, mails or battles that never come twice.</summary>
    public long NextNumber(string counter, long first = 1)
    {
        long key = Checksum.Of(System.Text.Encoding.UTF8.GetBytes(counter));
        Saved.Number last = counters.Of(this).Find(key) ?? counters.Of(this).Put(key, new() { Value = first - 1 });
        return ++last.Value;
    }
}
