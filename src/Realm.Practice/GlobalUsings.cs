global using Realm.Core;
global using Realm.Practice.Net;
global using Realm.Practice.Web;
global using Realm.Practice.World;
global using Realm.Protocol;
global using Realm.Tables;
