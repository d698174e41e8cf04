global using System.Numerics;
global using Realm.Engine.Assets;
global using Realm.Engine.Devices;
global using Realm.Engine.Diagnostics;
global using Realm.Engine.Rendering;
global using Realm.Engine.Scene;
global using Realm.Engine.Time;
