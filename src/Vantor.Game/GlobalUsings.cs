// Of the aliases, those that end in Event are the engine's signals under the game's names. The cipher lies where the services
// can use it too, and the standard library has a Timer of its own.

global using System.Numerics;
global using Vantor.Engine;
global using Vantor.Foundation;
global using AgentActivatedEvent = Vantor.Engine.Signal;
global using BoolEvent = Vantor.Engine.Signal<bool>;
global using CryptographyUtility = Vantor.Services.CryptographyUtility;
global using IntEvent = Vantor.Engine.Signal<int>;
global using SpreadEvent = Vantor.Engine.Signal<Vantor.Weapons.SpreadInfo>;
global using StringEvent = Vantor.Engine.Signal<string>;
global using Timer = Vantor.Foundation.Timer;
