global using System.Numerics;
global using Ravok.Engine;

// Objects of a board by table row, then by their own id.
global using EntityDataMap = System.Collections.Generic.Dictionary<int, System.Collections.Generic.Dictionary<int, Ravok.Game.MapObjectGameData>>;
global using EntityMap = System.Collections.Generic.Dictionary<int, System.Collections.Generic.Dictionary<int, Ravok.Game.MapObject>>;
