global using System.Numerics;
global using Realm.Core;
global using Realm.Engine;
global using Realm.Engine.Diagnostics;
global using Realm.Engine.Time;
global using Realm.Game.App;
global using Realm.Game.Common.Consts;
global using Realm.Game.Common.Util;
