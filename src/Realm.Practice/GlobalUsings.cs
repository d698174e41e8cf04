global using Realm.Core;
global using Realm.Practice.Net;
global using Realm.Practice.Web;
global using Realm.Protocol;
