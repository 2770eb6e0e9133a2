/*
 * Simulates players without any screens and measures how fast free videos and gulls carry them
 * through the chapters. PacingGame holds the game's state, GreedyPlayer plays it, and Freebies
 * adds the gifts. Freebies has no loop of its own: it acts when Take is called from the condition
 * that PlayUntil checks. Each seed feeds both the game and the luck of the gifts, and each
 * simulated player has objects of its own.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Tests.World;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Offers;

/// <summary>How long the chapters last for somebody who takes every free video and every gull. The luckiest player counts.</summary>
public sealed class FreebiePacingTests(ITestOutputHelper output)
{
    private const int PLAYERS = 20;
    /// <summary>
    /// A year in minutes, 525,600, which bounds each PlayUntil.
    /// </summary>
    private const double YEAR = 365 * 24 * 60;

    [Fact]
    public void No_chapter_is_shorter_than_half_its_window()
    {
        // The minutes at which the windows of chapters 2 to 6 begin
        double[] windows = [37, .. ((double[])[3.8, 4.1, 5.6, 7.6]).Select(static hours => hours * 60 / 1.5)];
        // The windows come to 37, 152, 164, 224 and 304 minutes, as 3.8 * 60 / 1.5 = 152. Each
        // player must yield a value for every one of them, in the same order: place 0 is chapter
        // 2.
        var players = Enumerable.Range(1, PLAYERS).Select(static seed => MinutesOfChapters(seed).ToArray()).ToArray();

        Assert.All(windows, (window, place) =>
        {
            // Sorted, so the first is the luckiest player, who for chapter 3 must need at least
            // 152 / 2 = 76 minutes.
            double[] minutes = [.. players.Select(player => player[place]).Order()];
            output.WriteLine($"chapter {place + 2}: {string.Join(' ', minutes.Select(static m => $"{m:0}"))} min of at least {window / 2:0}");
            Assert.InRange(minutes[0], window / 2, double.MaxValue);
        });
    }

    /// <summary>A quarter of an hour a day, and no single postcard from the Market. The middle one of the players counts.</summary>
    [Fact]
    public void Who_looks_in_once_a_day_and_trusts_in_baskets_alone_never_waits_long_for_a_claim()
    {
        // Players may run side by side as they share no state. The order of the results does not
        // matter, because each figure is sorted below.
        var players = Enumerable.Range(1, PLAYERS).AsParallel().Select(PlayToTheEnding).ToArray();
        output.WriteLine($"days to the ending, and without a claim: {string.Join(", ", players.Select(static p => $"{p.Days:0.0} {p.Without:0.0}"))}");
        // Place 20 / 2 = 10 counts from zero, so this is the eleventh of the sorted players.
        Assert.InRange(players.Select(static p => p.Days).Order().ElementAt(PLAYERS / 2), 5, 14);
        Assert.InRange(players.Select(static p => p.Without).Order().ElementAt(PLAYERS / 2), 0, 3);

        (double Days, double Without) PlayToTheEnding(int seed)
        {
            var game = new PacingGame(seed);
            var player = new GreedyPlayer(game) { OnlyLooksIn = true, VisitsADay = 1, Errands = { TrustsInBaskets = true } };
            var freebies = new Freebies(game, new(seed));
            var (last, without) = (0.0, 0.0);
            // The right side is worked out before anything is assigned, so it still sees the
            // previous claim. Claims on days 1.0 and 2.5 give a gap of 1.5, and the longest gap is
            // kept.
            game.Resolve<IEventManager>().Subscribe<ClaimGoalPlayerEvent>(_ => (last, without) = (player.Days, Math.Max(without, player.Days - last)));
            while (true)
            {
                player.BeginChapter();
                player.PlayUntil(() =>
                {
                    // The condition doubles as the hook for taking gifts. The first chapter goes
                    // without them.
                    if (!game.isFirstChapter) freebies.Take();
                    return game.stage.CanAscend();
                }, YEAR);
                // Asked after playing, so the last chapter is also played until it could ascend.
                if (game.content.nextStageId is null) return (player.Days, without);
                game.Advance(score: 115);
            }
        }
    }

    /// <summary>From the second chapter on, measured as in <see cref="PacingTests"/>.</summary>
    private static IEnumerable<double> MinutesOfChapters(int seed)
    {
        var game = new PacingGame(seed);
        var player = new GreedyPlayer(game);
        player.PlayUntil(() => game.stage.CanAscend(), YEAR);
        // Made only after the first chapter, so that the waits for gull and bonus video start
        // here.
        var freebies = new Freebies(game, new(seed));
        while (game.content.nextStageId is not null)
        {
            // The rest of a chapter is played by looking in only. The switch goes off for the
            // measured part of the next chapter.
            player.OnlyLooksIn = true;
            PlayUntil(() => game.stage.CanAscend());
            game.Advance(score: 115);
            player.BeginChapter();
            player.OnlyLooksIn = false;
            // Chapter 2, at index 1, is measured until it can ascend; later ones until their last
            // business has 25 units.
            if (game.content.currentStageIndex == 1) PlayUntil(() => game.stage.CanAscend());
            else PlayUntil(() => game.businesses[^1].generatorEntitySavedData.generatorUnit >= 25);
            yield return player.Minutes;
        }

        void PlayUntil(Func<bool> isDone) => player.PlayUntil(() =>
        {
            if (!game.isFirstChapter) freebies.Take();
            return isDone();
        }, YEAR);
    }

    /// <summary>The Sunny Spell without a gap, each bonus video and dessert, and each parcel, doubled when that is free. They take no time.</summary>
    private sealed class Freebies
    {
        private readonly JObject _settings = JObject.Parse(File.ReadAllText(ContentFiles.Need("settings/RemoteSettings.json")));
        private readonly PacingGame _game;
        private readonly Random _luck;
        /// <summary>
        /// Due times in the milliseconds of the game's clock, whereas the settings give seconds.
        /// </summary>
        private long _nextGull, _nextBonus;

        public Freebies(PacingGame game, Random luck)
        {
            (_game, _luck, _nextBonus) = (game, luck, game.clock.timestamp);
            // Needs the game and the luck to be set already. The first gull has to be waited for,
            // while the first bonus video is due at once.
            ScheduleGull();
            game.Resolve<IEventManager>().Subscribe<RewardGrantedEvent>(granted =>
            {
                if (granted.reward is IGachaReward) GiveButtons("main_game_gacha_extra_reward_video_ad_reward_amount");
            });
        }

        /// <summary>
        /// Gives at most one bonus video and one parcel a call, however much time has passed. The
        /// next waits count from now, so missed ones are not made up for.
        /// </summary>
        public void Take()
        {
            var now = _game.clock.timestamp;
            var spell = _game.Resolve<ILoaderService>().LoadEntity<TimedBoost, IBoostData>("boost_sunny_spell")!;
            if (!spell.isActive) spell.Activate();
            if (now >= _nextBonus)
            {
                _nextBonus = now + (Setting("main_game_bonus_video_ad_cooldown") * 1000);
                GiveButtons("main_game_bonus_video_ad_reward_amount");
            }
            if (now < _nextGull) return;
            ScheduleGull();
            OpenParcel();
        }

        private void ScheduleGull() =>
            _nextGull =
                _game.clock.timestamp + (_luck.Next(Setting("hoverboard_reward_min_time"), Setting("hoverboard_reward_max_time")) * 1000);

        /// <summary>
        /// A missing key gives 0 instead of an error, so a misspelt name would silently remove a
        /// gift.
        /// </summary>
        private int Setting(string key) => _settings.Value<int>(key);

        private void GiveButtons(string key) => _game.currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, Setting(key));

        private void OpenParcel()
        {
            // The table has the same shape as the game's: a chance as weight, a multiplier for the
            // video, and the reward.
            FloatingRewardData[] table =
                [.. ((string[])["soft_currency", "hard_currency", "cards", "timeskip"]).Select(kind => new FloatingRewardData(
                Setting($"hoverboard_reward_{kind}_chance"), Setting($"hoverboard_reward_{kind}_multiplier"),
                _game.Resolve<IRewardManager>().GetReward(_settings.Value<string>($"hoverboard_reward_{kind}_id")!)))];
            var parcel = FloatingRewardTables.GetFloatingReward(table, _luck.NextDouble());
            var percent = _luck.Next(100);
            // A number from 0 to 99 falls into one of three ranges, and only the middle one has a
            // video. With bounds of 10 and 60, for example, 10 to 59 would have one, which is half
            // of the parcels.
            var hasVideo = percent >= Setting("hoverboard_paid_reward_chance") && percent < Setting("hoverboard_reward_ad_chance");
            var contents = parcel.Reward!.CalculateRewards(_luck.Next())[0];
            var amount = contents.currencyAmount * (hasVideo ? parcel.Multiplier : 1);
            if (_game.currencies.GetCurrency(contents.currencyId) is CorvaneTimeSkipCurrency skip)
            {
                // A time skip is turned into the income it stands for, counting only businesses
                // that run by themselves. The factor 1000 turns seconds into milliseconds: 0.002
                // per millisecond over 3600 seconds makes 7200 for each skip.
                var income = _game.businesses.Where(static b => b.IsAutomated()).Sum(static b => b.payoutCurrencyPerMillisecond);
                _game.currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, income * skip.timeToSkip * 1000 * amount);
            }
            else _game.currencies.AddCurrencyAmount(contents.currencyId, amount);
        }
    }
}
