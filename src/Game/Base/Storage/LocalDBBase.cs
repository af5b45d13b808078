using System.Text.Json.Serialization;

namespace Ravok.Game;

/// <summary>A record of the per-user database; a subclass has a table named after it.</summary>
public abstract class LocalDBBase
{
    [JsonIgnore] public int id;

    /// <summary>Just before the record is written: copy what the database cannot store into fields that it can.</summary>
    public virtual void SaveUnsuppoertedTypesField() { }

    /// <summary>Just after the record was read: rebuild from those fields what could not be stored.</summary>
    public virtual void LoadUnsuppoertedTypesField() { }
}
