global using System.Numerics;
global using Realm.Engine.Assets;
global using Realm.Engine.Packages;
