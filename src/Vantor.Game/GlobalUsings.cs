global using System.Numerics;
global using Vantor.Engine;
global using Vantor.Foundation;
// The authored events are the engine's signals under the game's names.
global using AgentActivatedEvent = Vantor.Engine.Signal;
global using BoolEvent = Vantor.Engine.Signal<bool>;
// The cipher lies where the services can use it too.
global using CryptographyUtility = Vantor.Services.CryptographyUtility;
global using IntEvent = Vantor.Engine.Signal<int>;
global using SpreadEvent = Vantor.Engine.Signal<Vantor.Weapons.SpreadInfo>;
global using StringEvent = Vantor.Engine.Signal<string>;
// The standard library has a timer of its own.
global using Timer = Vantor.Foundation.Timer;
