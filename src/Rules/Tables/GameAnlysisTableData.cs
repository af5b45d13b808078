namespace Ravok.Rules;

/// <summary>Id = analytics event id.</summary>
public sealed class GameAnlysisTableData : TableDataBase
{
    /// <summary>Bit set; 16 also posts the event to the web server.</summary>
    public int type;

    /// <summary>Report only once per player.</summary>
    public bool firstTime;

    /// <summary>Unused.</summary>
    public int eventType;

    /// <summary>Description written into the log.</summary>
    public string? talkingData;

    /// <summary>Unused; event name.</summary>
    public string? facebook;

    /// <summary>Unused; event name.</summary>
    public string? google;

    /// <summary>Attribution event name for channels 1, 11 and 28; empty none.</summary>
    public string? adjustA;

    /// <summary>Attribution event name for channel 13; empty none.</summary>
    public string? adjustB;

    /// <summary>Attribution event name for channel 12; empty none.</summary>
    public string? adjustC;

    /// <summary>Attribution event name for channels 21 to 24; empty none.</summary>
    public string? adjustD;
}
