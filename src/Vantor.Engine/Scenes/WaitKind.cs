/*
 * Says what a Wait waits for; Step covers both overloads of Wait.For.
 */
namespace Vantor.Engine;

internal enum WaitKind { Frame, FixedStep, EndOfFrame, Seconds, RealSeconds, Until, Step }
