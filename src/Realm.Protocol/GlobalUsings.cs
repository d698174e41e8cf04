global using Realm.Core;
global using static Realm.Core.proto_util;
