/*
 * Describes sounds as recipes made of tone and noise layers, each with its own start time within
 * the recipe. Small helpers make one layer or a short sequence, and larger ones such as Fanfare,
 * Cheer and Triple combine them. The Shared table gives the finished recipes their names. Nothing
 * is synthesized here: AudioDatabase calls Make on the recipes it is given. Helpers are reused
 * across recipes, so a change to one alters each sound built on it.
 */
namespace Gridora.Ui;

/// <summary>
/// The synthesized sounds that several features share, and the notes and instruments that all recipes are built from. A
/// feature lists its own sounds in its <c>Feature</c> class.
/// </summary>
public static class Sounds
{
    /// <summary>
    /// Pitches in hertz, tuned to A4 = 440. An octave doubles the value, as in A5 = 880.
    /// </summary>
    public const float D4 = 293.7f, Fs4 = 370, A4 = 440, D5 = 587.3f, Cs5 = 554.4f, E5 = 659.3f, Fs5 = 740, A5 = 880, B5 = 987.8f, E6 = 1318.5f;

    /// <summary>
    /// Built once and then returned as the same objects. AudioDatabase caches clips by recipe
    /// reference, so building new recipes on each access would synthesize them again.
    /// </summary>
    public static IReadOnlyList<(string Name, SoundRecipe Recipe)> Shared { get; } =
    [
        // Buttons and windows
        ("sfx_button", new(
            new Tone(Wave.Sine, (320, 180), 0.06f),
            new Noise(0.004f) { Rise = 0.001f, Below = 2000, Level = 0.4f })),
        ("sfx_button_blocked", new(Knock(140, 0), Knock(140, 0.09f))),
        ("sfx_popup", new(new Noise(0.14f) { Rise = 0.03f, Fall = 2, Above = (250, 1200), Below = (650, 2600) })),
        // Quieter, because page sounds play often and at full volume.
        ("sfx_page", new(new Noise(0.14f) { Rise = 0.05f, Fall = 2, Above = (250, 1200), Below = (650, 2600) }) { Level = 0.3f }),
        ("sfx_padlock", new([.. Unlock(0)])),
        ("sfx_notification", new(Bell(E5, 0, 0.33f), Bell(B5, 0.08f, 0.33f)) { Level = 0.5f }),
        ("sfx_message", new(Bell(A4, 0, 0.12f), Bell(D5, 0.06f, 0.16f))),

        // Cards and triples. All triples share a fanfare, plus a layer for the prize.
        ("sfx_card_0", Card(D4)),
        ("sfx_card_1", Card(Fs4)),
        ("sfx_card_2", Card(A4)),
        ("sfx_combo_progression", Triple(Drum(0), Drum(0.18f), Drum(0.36f))),
        ("sfx_combo_xp", Triple([.. Run(0.1f, 0.06f, 0.3f, A5, B5, E6)])),
        ("sfx_combo_energy", Triple(new Tone(Wave.Triangle, (300, 1300), 0.4f) { Rise = 0.1f, Shake = 0.03f, ShakeRate = 28, Level = 0.4f })),
        ("sfx_combo_hard_currency", Triple([.. Coin(0.1f), .. Coin(0.2f), .. Coin(0.32f)])),
        ("sfx_combo_defence", Triple(Knock(240, 0), Knock(180, 0.12f), Knock(240, 0.24f))),
        ("sfx_combo_attack", Triple(Drum(0), Drum(0.1f), Drum(0.3f), Drum(0.4f))),
        ("sfx_combo_gift", Triple([.. Run(0.1f, 0.09f, 0.4f, E6, B5, E6)])),

        // Rewards and gifts
        ("sfx_reward", new([.. Run(0, 0.07f, 0.4f, A4, Cs5, E5, A5)]) { Echo = 0.25f }),
        ("sfx_reward_trophy_increase", new([.. Pin(0), Knock(330, 0)])),
        ("sfx_gift_send", new([Whoosh(800, 2600, 0.25f), .. Run(0.08f, 0.07f, 0.3f, D5, A5)])),
        ("sfx_gift_collect", new([.. Run(0, 0.07f, 0.35f, D5, Fs5, A5), .. Pin(0.21f)]) { Echo = 0.2f }),

        // Plays
        ("sfx_whistle", new(
            new Tone(Wave.Square, 2300, 0.35f) { Rise = 0.015f, Hold = 0.25f, Fall = 2, Shake = 0.03f, ShakeRate = 35, Below = 5000 },
            new Noise(0.35f) { Rise = 0.015f, Hold = 0.25f, Above = 1800, Below = 5000, Level = 0.1f }) { Level = 0.4f }),
        ("sfx_narration_goal", new([.. Cheer(1.35f)])),
        ("sfx_narration_touchdown", new([.. Cheer(2.35f), .. Fanfare(0.05f, 1.1f)])),
        ("sfx_narration_fail", new([.. Fall(), Sigh()])),
        ("sfx_minigame_throw", new(Whoosh(3000, 600, 0.3f))),
        ("sfx_minigame_success", new([.. Cheer(1), .. Run(0, 0.07f, 0.4f, D5, Fs5, A5)])),
        ("sfx_minigame_fail", new([.. Fall()])),
        ("sfx_minigame_ambience", new(Murmur(300, 900, 0), Murmur(700, 1800, 0.3f)) { Loops = true }),

        // Cups and seasons
        ("sfx_season_pass_unlock", new([.. Unlock(0), .. Fanfare(0.15f, 0.8f), .. Run(0.25f, 0.07f, 0.4f, A5, B5, E6)]) { Echo = 0.2f }),
        ("sfx_season_rank_unlock", new([Brass(D4, 0, 0.2f), Brass(Fs4, 0.12f, 0.2f), Brass(A4, 0.24f, 0.2f), Brass(D5, 0.36f, 0.6f), Drum(0.36f)])),
    ];

    /// <summary>A short, low knock on wood. Its overtones keep it audible on small speakers.</summary>
    public static Tone Knock(float pitch, float at) => new(Wave.Triangle, (pitch, pitch * 0.9f), 0.05f) { At = at, Below = pitch * 4 };

    /// <summary>
    /// Slides from 150 down to 60. It lasts 0.25, so drums placed 0.1 apart, as in the attack
    /// combo, overlap.
    /// </summary>
    public static Tone Drum(float at) => new(Wave.Sine, (150, 60), 0.25f) { At = at, Fall = 5, Level = 0.7f };

    /// <summary>
    /// Has one constant pitch. Pin and Coin stack several bells and use a with expression to make
    /// the higher ones quieter.
    /// </summary>
    public static Tone Bell(float pitch, float at, float length) => new(Wave.Sine, pitch, length) { At = at, Fall = 5 };

    /// <summary>Notes one after another.</summary>
    public static IEnumerable<SoundLayer> Run(float at, float apart, float length, params float[] notes) =>
        notes.Select((note, i) => new Tone(Wave.Triangle, note, length) { At = at + i * apart, Fall = 5, Level = 0.6f });

    /// <summary>The clink of enamel pins.</summary>
    public static IEnumerable<SoundLayer> Pin(float at) => [Bell(1320, at, 0.09f), Bell(1980, at, 0.09f) with { Level = 0.6f }];

    /// <summary>
    /// The pitches are in the ratio 2:3:4, each quieter than the one below. Coins at 0.1, 0.2 and
    /// 0.32 overlap, and the last ends at 0.57.
    /// </summary>
    public static IEnumerable<SoundLayer> Coin(float at) =>
        [Bell(1320, at, 0.25f) with { Level = 0.5f }, Bell(1980, at, 0.25f) with { Level = 0.4f }, Bell(2640, at, 0.25f) with { Level = 0.3f }];

    /// <summary>
    /// A click of 0.008, then a bell 0.06 after the click ends, hence the offset of 0.068. The
    /// whole takes 0.188.
    /// </summary>
    public static IEnumerable<SoundLayer> Unlock(float at) =>
        [new Noise(0.008f) { At = at, Rise = 0.001f, Level = 0.6f }, Bell(660, at + 0.068f, 0.12f)];

    /// <summary>
    /// Both layers start together. Only the note tells the shared cards apart: D4, Fs4 and A4
    /// together form a D major chord.
    /// </summary>
    public static SoundRecipe Card(float note) => new(
        new Noise(0.07f) { Rise = 0.01f, Above = 2000, Below = 5000, Level = 0.5f },
        new Tone(Wave.Triangle, note, 0.12f));

    /// <summary>
    /// The band reaches from 0.6 to 1.5 times a moving centre. Whoosh(3000, 600, 0.3) moves it from
    /// 1800–4500 down to 360–900, with a rise of 0.09; a larger second pitch makes it sweep
    /// upwards.
    /// </summary>
    public static Noise Whoosh(float from, float to, float length) =>
        new(length) { Rise = length * 0.3f, Fall = 2, Above = (from * 0.6f, to * 0.6f), Below = (from * 1.5f, to * 1.5f) };

    /// <summary>
    /// Slides up into the note from 1% below. Hold grows with the length but Rise is fixed: at
    /// length 0.2 they take 0.12 together, at 0.6 they take 0.28. A length under about 0.07 would
    /// leave no room for both.
    /// </summary>
    public static Tone Brass(float note, float at, float length) => new(Wave.Saw, (note * 0.99f, note), length)
    {
        At = at, Voices = 3, Rise = 0.04f, Hold = length * 0.4f, Fall = 3, Below = (600, 4000), Level = 0.5f,
    };

    /// <summary>
    /// Root, fifth and octave of D, all starting at the same time.
    /// </summary>
    public static IEnumerable<SoundLayer> Fanfare(float at, float length) => [Brass(D4, at, length), Brass(A4, at, length), Brass(D5, at, length)];

    /// <summary>
    /// The fanfare and the swelling noise both last 0.7. The extra layers are not shifted, so
    /// callers choose their start times to fit: the gift combo's last note starts at 0.28 and ends
    /// at 0.68, just inside the fanfare.
    /// </summary>
    public static SoundRecipe Triple(params SoundLayer[] voice) => new([
        .. Fanfare(0, 0.7f), new Noise(0.7f) { Rise = 0.35f, Fall = 2, Above = 800, Below = (1500, 5000), Level = 0.25f }, .. voice]);

    /// <summary>A crowd: three noise bands, each modulated independently.</summary>
    public static IEnumerable<SoundLayer> Cheer(float length) =>
    [
        Voices(500, 1100, length),
        Voices(900, 1700, length * 0.97f),
        Voices(1500, 2500, length * 0.93f),
    ];

    /// <summary>
    /// Hold scales with the length, while Rise stays at 0.15. Cheer passes slightly different
    /// lengths so that its bands do not stop together: for 1.35 they end at 1.35, about 1.31 and
    /// about 1.26.
    /// </summary>
    public static Noise Voices(float above, float below, float length) =>
        new(length) { Rise = 0.15f, Hold = length * 0.15f, Fall = 2.5f, Above = above, Below = below, Waver = 0.5f, Level = 0.5f };

    /// <summary>
    /// The second tone starts at 277, where the first one ends, and 0.02 before the first is over,
    /// so the two join into one slide that ends at 0.34.
    /// </summary>
    public static IEnumerable<SoundLayer> Fall() => [Falling(330, 277, 0), Falling(277, 220, 0.16f)];

    public static Tone Falling(float from, float to, float at) => new(Wave.Sine, (from, to), 0.18f) { At = at, Rise = 0.01f, Fall = 2 };

    /// <summary>
    /// Starts with the recipe and lasts 0.9, so in the fail narration it goes on after the falling
    /// tones end at 0.34. Both limits of its band drop.
    /// </summary>
    public static Noise Sigh() => new(0.9f) { Rise = 0.12f, Fall = 2, Above = (500, 250), Below = (1500, 600), Waver = 0.3f, Level = 0.5f };

    /// <summary>
    /// The length is 8 minus the start, so layers with different starts still end together at 8,
    /// where the ambience loops: the one starting at 0.3 lasts 7.7. The start must stay below 0.9
    /// to leave room for Rise and Hold.
    /// </summary>
    public static Noise Murmur(float above, float below, float at) =>
        new(8 - at) { At = at, Rise = 0.1f, Hold = 7, Fall = 0, Above = above, Below = below, Waver = 0.5f };
}
