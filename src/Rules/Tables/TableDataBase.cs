using System.Text.Json.Serialization;

namespace Ravok.Rules;

/// <summary>A row of any table. Readers share the row object and never change it.</summary>
public abstract class TableDataBase
{
    [JsonPropertyOrder(int.MaxValue)]
    public int id;
}
