global using System.Numerics;
global using Ravok.Engine;
global using Ravok.Rules;
global using Range = Ravok.Rules.Range;
