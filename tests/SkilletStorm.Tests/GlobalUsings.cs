global using System.Numerics;
global using Stage;
global using Xunit;
