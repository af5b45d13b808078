global using System.Numerics;
global using Ravok.Engine;
