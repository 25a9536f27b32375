/*
 * Builds the two action maps that GameInput wraps in its Player and UI properties. Each Add takes
 * the action's kind, name and identifier and then its bindings, each with an identifier, a control
 * path and mostly the groups it belongs to. The names have to match those by which PlayerActions
 * and UIActions look their actions up, and the groups match the names of the control schemes,
 * since FindBinding compares them as text. It also answers with an index into an action's
 * bindings, so a binding put in the middle of a list shifts the ones after it.
 */
namespace Vantor.Player;

/// <summary>
/// What the actions are bound to as long as the player chooses nothing else. Stored choices name the identifiers, so
/// these stay as they are. Bindings of devices that the game does not read are kept for their identifiers.
/// </summary>
public sealed partial class GameInput
{
    /// <summary>
    /// Static because the initializer of the Player property calls it, where no instance can be
    /// used yet. Fire, Aim and Options each have two gamepad bindings: those of Fire are at 0 and
    /// 3, with joystick and XR between them, those of Aim and Options at 0 and 1. FireTriggers
    /// hands the control of every binding of Fire to the device layer, so one added there counts as
    /// a trigger too. The leading semicolon in ";Gamepad" changes nothing for FindBinding, as
    /// GroupsOf drops empty entries. NextWeapon names no group, so a mask with a group passes it
    /// over.
    /// </summary>
    private static ActionMap DescribePlayer() => new ActionMap("Player", "ef16da43-165c-4260-8cd5-4d966b215fa6")
        .Add(ActionKind.Vector, "Move", "9e61eecb-906c-48f1-aa05-459502511d5b",
            new("9667f4b3-56d3-48bc-b079-6756373532b7", "<Gamepad>/leftStick", ";Gamepad"),
            new("2816f589-6ecf-4047-a749-0011fcd5f2f2", "<XRController>/{Primary2DAxis}", "XR"),
            new("21312902-9cf0-46b0-b01b-18f4a69b8597", "<Joystick>/stick", "Joystick"))
        .Add(ActionKind.Vector, "Look", "d7df5b22-3216-480e-a3ef-afd045394540",
            new("0102dcfc-7581-4394-a587-286fac1f2891", "<Gamepad>/rightStick", ";Gamepad"),
            new("b4283109-107c-4d1d-8a0a-a5db739b6e5a", "<Joystick>/{Hatswitch}", "Joystick"))
        .Add(ActionKind.Button, "Fire", "5742d3fb-43f4-4dc4-8b63-88de6bdbcd50",
            new("bdda5b62-db19-4036-a6f9-a3905ff2ccb4", "<Gamepad>/rightTrigger", ";Gamepad"),
            new("89d18b9c-8164-4d6b-add6-0a90b6012c69", "<Joystick>/trigger", "Joystick"),
            new("8b752794-04a2-4a1a-aa2c-e7b507d97cf6", "<XRController>/{PrimaryAction}", "XR"),
            new("45a53997-fc3b-48c9-82bd-ea26aa4cd821", "<Gamepad>/rightShoulder", "Gamepad"))
        .Add(ActionKind.Button, "Reload", "b40cdc74-3e8e-4595-ad7d-a090329fc447",
            new ActionBinding("2c4a64ad-6ec7-4ac6-a58b-81eb53a2db3e", "<Gamepad>/buttonNorth", "Gamepad"))
        .Add(ActionKind.Button, "Jump", "8668186a-cb96-43ed-87d0-40ed7a61b604",
            new ActionBinding("30af8cb1-4583-4b70-8cba-4e33ccbd937b", "<Gamepad>/buttonSouth", "Gamepad"))
        .Add(ActionKind.Button, "Crouch", "93b87383-0fda-479f-814d-c273deb5a9dd",
            new ActionBinding("290a0607-4e41-47af-aee4-7fd4aa0b1d3d", "<Gamepad>/buttonWest", "Gamepad"))
        .Add(ActionKind.Button, "Sprint", "433f3252-6dcd-43b9-9a88-8f5aedb888db",
            new ActionBinding("1e4d3b85-8a06-4bee-b172-52ff087ef351", "<Gamepad>/leftStickPress", "Gamepad"))
        .Add(ActionKind.Button, "NextWeapon", "4a09a4a9-bb04-4d50-bbf2-9016e9eba947",
            new ActionBinding("10014608-4f74-486f-a91e-720d664e4a6c", "<Gamepad>/buttonEast"))
        .Add(ActionKind.Button, "Aim", "f56ece53-beb0-4cb0-908f-b804ae08b04e",
            new("ad036e26-0a4b-412b-92ff-2b6dc7bc7ce9", "<Gamepad>/leftTrigger", "Gamepad"),
            new("58963616-243f-4bd8-849a-ecf7616d60a3", "<Gamepad>/leftShoulder", "Gamepad"))
        .Add(ActionKind.Button, "Options", "6d32e61a-afce-4b27-9453-14c830f4363c",
            new("934d8fef-730f-4743-9a61-31fd74213e6e", "<Gamepad>/start", "Gamepad"),
            new("17964613-12a5-4fe4-b815-bb0fb480db66", "<Gamepad>/select", "Gamepad"));

    /// <summary>
    /// Navigate gathers many controls into one vector. Its fourth argument names a set and a
    /// direction, so W and the up arrow both stand under "Keyboard/up" and either serves; the d-pad
    /// and its like need none, being vectors by themselves. In the list, 0 to 7 are the two gamepad
    /// sticks, 8 the d-pad, 9 to 12 the joystick and 13 to 20 the keyboard. Submit and Cancel start
    /// with "*" instead of a device and name no group, so a mask with a group doesn't find them.
    /// InputReader sets its callbacks on the Player map alone and only switches this one.
    /// </summary>
    private static ActionMap DescribeUI() => new ActionMap("UI", "13ea047b-cff2-4651-b44c-d06e2010a36b")
        .Add(ActionKind.Vector, "Navigate", "89d5e83e-0179-4824-afc2-0d4212a644a5",
            new("fbff5916-8061-437c-8130-817e5b03680a", "<Gamepad>/leftStick/up", ";Gamepad", "Gamepad/up"),
            new("ad5e589a-3194-4cf8-b00f-45f2f351e26a", "<Gamepad>/rightStick/up", ";Gamepad", "Gamepad/up"),
            new("0f01a7fd-fe4b-4eda-913f-e58b78535732", "<Gamepad>/leftStick/down", ";Gamepad", "Gamepad/down"),
            new("5d723c99-7535-4c79-a5e2-d657ef41504a", "<Gamepad>/rightStick/down", ";Gamepad", "Gamepad/down"),
            new("5a55fa43-a98b-4df3-b806-fc033a19de65", "<Gamepad>/leftStick/left", ";Gamepad", "Gamepad/left"),
            new("b5c22bba-f924-4e14-acbe-8c96dda12fea", "<Gamepad>/rightStick/left", ";Gamepad", "Gamepad/left"),
            new("59067db5-2006-43d7-b27a-044574050eb2", "<Gamepad>/leftStick/right", ";Gamepad", "Gamepad/right"),
            new("1bdb79b0-62c5-476a-971c-527cc554d8a1", "<Gamepad>/rightStick/right", ";Gamepad", "Gamepad/right"),
            new("ef7255a6-c1bc-4089-91b1-113e14a74271", "<Gamepad>/dpad", ";Gamepad"),
            new("2c672271-5333-4129-bc90-32bc4d3784cc", "<Joystick>/stick/up", "Joystick", "Joystick/up"),
            new("883164a3-ebcd-4688-9ea5-a57cbc7d4f3f", "<Joystick>/stick/down", "Joystick", "Joystick/down"),
            new("2f56d9b7-e677-4205-8a02-e5da500cb87e", "<Joystick>/stick/left", "Joystick", "Joystick/left"),
            new("99512812-ee04-4519-8d8c-57033a65d453", "<Joystick>/stick/right", "Joystick", "Joystick/right"),
            new("06a0c3fc-73d5-4179-9d45-fe9d3d36f8bd", "<Keyboard>/w", "Keyboard&Mouse", "Keyboard/up"),
            new("7b0c0abb-9bef-4f21-9b7e-2a473ff2f37e", "<Keyboard>/upArrow", "Keyboard&Mouse", "Keyboard/up"),
            new("ea34141a-77d6-4552-abc3-04b3ed48755e", "<Keyboard>/s", "Keyboard&Mouse", "Keyboard/down"),
            new("be7fda78-bece-42ed-9fb5-b5737172ba00", "<Keyboard>/downArrow", "Keyboard&Mouse", "Keyboard/down"),
            new("b8d6167c-f5f9-40ae-bcd3-f5770d48eb25", "<Keyboard>/a", "Keyboard&Mouse", "Keyboard/left"),
            new("29da0247-0d8d-457c-a9e7-b586f3d7f0ae", "<Keyboard>/leftArrow", "Keyboard&Mouse", "Keyboard/left"),
            new("e8a66435-886a-418c-9549-a26fbe01cde5", "<Keyboard>/d", "Keyboard&Mouse", "Keyboard/right"),
            new("a2d7b940-e575-4bf6-b958-0bd38593caff", "<Keyboard>/rightArrow", "Keyboard&Mouse", "Keyboard/right"))
        .Add(ActionKind.Button, "Submit", "4565449b-6011-4832-9096-513a215f7fdc",
            new ActionBinding("4ef9ff32-85b6-4ade-a927-7bcfcb34771f", "*/{Submit}"))
        .Add(ActionKind.Button, "Cancel", "77cd4570-e6e0-4bf6-9ae0-b85ab397fc5d",
            new ActionBinding("fa600cd9-7f72-4b29-a603-c89f5b549247", "*/{Cancel}"))
        .Add(ActionKind.PassThrough, "Point", "18775bb2-19e6-4edf-8252-4286e43c69cd",
            new("fa139ce5-672c-4470-a08a-0b48a64cf112", "<Mouse>/position", "Keyboard&Mouse"),
            new("f0d20391-90af-4fbb-bde9-071df6273304", "<Pen>/position", "Keyboard&Mouse"),
            new("004b4291-80af-4b5a-b5f6-49d463d014ef", "<Touchscreen>/touch*/position", "Touch"))
        .Add(ActionKind.PassThrough, "Click", "47881bfd-442f-4dfc-b83f-88c70f5790ca",
            new("0825996b-9350-4e57-8b9f-e5a962c9e066", "<Mouse>/leftButton", ";Keyboard&Mouse"),
            new("e32a6970-6829-4339-bdca-3376289deecf", "<Pen>/tip", ";Keyboard&Mouse"),
            new("1907f610-74a8-47cd-9219-e30a1c83149f", "<Touchscreen>/touch*/press", "Touch"),
            new("da1c35b3-0cd2-4b2c-9947-069fc7cb59be", "<XRController>/trigger", "XR"))
        .Add(ActionKind.PassThrough, "ScrollWheel", "3b7fbf23-0a34-4210-b8a0-5d6907b5725c",
            new ActionBinding("2ce395ec-29d8-4cd0-9c30-3ba77bbaa185", "<Mouse>/scroll", ";Keyboard&Mouse"))
        .Add(ActionKind.PassThrough, "MiddleClick", "5d4363e3-5845-4df6-98e0-ec34465b38a3",
            new ActionBinding("8bff6374-f919-49a8-8c80-b0e264cde8d0", "<Mouse>/middleButton", ";Keyboard&Mouse"))
        .Add(ActionKind.PassThrough, "RightClick", "646bce4e-2bcf-4525-a61a-ca0e87e4d64a",
            new ActionBinding("b8a8ba95-d6c3-4175-bf37-8f1c54318b75", "<Mouse>/rightButton", ";Keyboard&Mouse"))
        .Add(ActionKind.PassThrough, "TrackedDevicePosition", "bb49074b-34a6-4068-a348-9cb3e18af708",
            new ActionBinding("b9ff0907-5a7b-4a27-92f5-2a2450acdced", "<XRController>/devicePosition", "XR"))
        .Add(ActionKind.PassThrough, "TrackedDeviceOrientation", "87a9c016-3f6e-42e1-a38b-1fb08e9c00fc",
            new ActionBinding("5beabc43-78eb-45fb-8f22-6793f7f17f0a", "<XRController>/deviceRotation", "XR"));
}
