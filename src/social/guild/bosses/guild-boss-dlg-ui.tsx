/*
 * Switches between an overview with two event cards, the page of the bosses and the panel of the
 * duel; `show` leaves one of them visible. Opening a page first asks the server and switches only
 * in the answer, so the previous part stays in view meanwhile. The overview is filled by separate
 * requests, each of which updates its own piece of a card when it returns. Events about the guild
 * or a new day redraw the cards and repeat the requests for the part in view. `nextBoss` carries
 * the last known target from the answers to later redraws.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { type Answers, MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Column } from '../../../ui/kit/box';
import { ownLook } from '../../../ui/model/user-model-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { crestUrl } from '../coat-of-arms';
import { phaseCaptions } from '../duel';
import { type GuildBoss, GuildManager } from '../guild-manager';
import type { EventsParams } from '../guild-tabs';
import { guildServices } from '../services';
import { BossPage } from './boss-page';
import { type BossStatus, bossSkyQuality, bossStatuses, nextBossOf } from './boss-statuses';
import { BossStrip } from './boss-strip';
import { EventCard } from './event-card';
import { bossTable, duelRankTable, guildEventTable } from './tables';

const { guildbossChallenge, guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku } = RedPointId;
/** Values of `type` in the event `GUILD_HUODONG`. */
const BOSSES_EVENT = 0;
const DUEL_EVENT = 1;

/** Page with the guild's events: its bosses, and the duel with another guild. */
export class GuildBossDlgUI extends BaseView<EventsParams> {
  /**
   * Hidden until `showBosses` has bosses to put in it.
   */
  private readonly strip = make(BossStrip, {
    visible: false,
    // Passes the id of the tapped boss, so that the page opens on him; a tap on the card itself
    // passes none.
    onChoose: ({ row }: BossStatus) => this.openBosses(row.id),
  });
  private readonly bossCard = make(EventCard, {
    name: 'bossEntry',
    title: 'Guild Boss',
    mood: 6,
    redDots: [guildbossChallenge],
    progressContent: this.strip,
    onTap: () => this.openBosses(),
  });
  private readonly duelCard = make(EventCard, {
    name: 'duelEntry',
    title: 'Guild Duel',
    mood: 3,
    redDots: [guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku],
    onTap: () => this.openDuel(),
  });
  private readonly overview = make(Column, { grow: 1, gap: 20, children: [this.bossCard, this.duelCard] });
  private readonly bosses = make(BossPage, {
    onRules: () => this.onRuleBtnEvent('gonghui_boss'),
    onStale: () => this.updateVisible(),
  });
  /**
   * Stays empty until `openDuel` puts a panel in it.
   */
  private readonly duel = make(Column, { grow: 1 });
  /** Boss whom the guild should fight next; the first one until the server has answered. */
  private nextBoss = bossTable.all()[0];

  view = () => [this.overview, this.bosses, this.duel];

  override onLoad(): void {
    this.show(this.overview);
    // The duel card is drawn from here, not from the callback of the request: `requestProgress`
    // calls `requestDuel` without one and relies on this handler.
    this.on.handleMessage(MsgId.S2C_1101, (activity) => this.showDuel(activity));
    // Updates the page after changes by other members, and each day, as it may begin a new week.
    for (const event of [EventType.FAMILY_INFO, EventType.DAY_UPDATE] as const)
      this.on.addEvent(event, () => this.updateVisible());
  }

  /**
   * The cards are redrawn even while the view is hidden, but the server is asked only if it is
   * visible.
   */
  private updateVisible(): void {
    this.drawCards();
    if (!this.visible) return;
    if (this.overview.visible) this.requestProgress();
    // The player may have gone back to the overview before the answer arrives.
    if (this.bosses.visible)
      queryServer(this, MsgId.C2S_274, {}, ({ bossInfo }) => {
        this.bosses.list = bossInfo;
      });
  }

  override refresh(wanted: EventsParams = false): void {
    // Goes back to the overview first, as a page opened below appears only with its answer, or not
    // at all if there is no guild or no panel.
    this.show(this.overview);
    this.drawCards();
    if (wanted === 'duel') this.openDuel();
    else if (wanted) this.openBosses();
    else this.requestProgress();
  }

  private show(shown: Component): void {
    for (const part of [this.overview, this.bosses, this.duel]) part.visible = part === shown;
  }

  private drawCards(): void {
    const [event] = guildEventTable.all();
    const { lv = 1 } = GuildManager.getGuildInfo();
    // With an event level of 3, a guild of level 2 gets "Unlock at Guild Lv 3", and one of level 3
    // gets "", which opens the card. Without a row in the table the card is open too.
    this.bossCard.closedReason = event && lv < event.lv ? `Unlock at Guild Lv ${event.lv}` : '';
    this.bossCard.show({ model: `monster/${this.nextBoss?.model}` });
    this.duelCard.show({ look: ownLook() });
  }

  /** Requests the guild's progress in all events. */
  private requestProgress(): void {
    this.requestDuel();
    queryServer(this, MsgId.C2S_1120, {}, (dates) => {
      this.duelCard.progressContent = guildServices.duelDays(dates);
    });
    queryServer(this, MsgId.C2S_274, {}, ({ bossInfo }) => this.showBosses(bossInfo));
  }

  private showBosses(bossInfo: readonly GuildBoss[]): void {
    const bosses = bossStatuses(bossInfo);
    const next = nextBossOf(bosses);
    // Without a next boss the card and the strip keep what they showed before.
    if (!next) return;
    // Kept for `drawCards`, which would otherwise put the first boss back on the stage at the next
    // event.
    this.nextBoss = next.row;
    this.bossCard.mood = bossSkyQuality(next.row);
    this.bossCard.note = next.row.name;
    this.bossCard.show({ model: `monster/${next.row.model}` });
    this.strip.visible = true;
    this.strip.show(bosses);
  }

  private openBosses(wanted = ''): void {
    queryServer(this, MsgId.C2S_274, {}, ({ bossInfo }) => {
      // Set before the event goes out, so that listeners who read the flag already find it true.
      GuildManager.isOpenBoss = true;
      this.show(this.bosses);
      // Given before the list, so that the page knows the choice when the bosses come in. Without
      // an id its present choice is left alone.
      if (wanted) this.bosses.wantedId = wanted;
      this.bosses.list = bossInfo;
      EventCenter.instance.emit(EventType.GUILD_HUODONG, { type: BOSSES_EVENT });
    });
  }

  private requestDuel(then?: (activity: Answers[1101]) => void): void {
    const { guildId: str } = GuildManager.getGuildInfo();
    // Without a guild nothing is sent, so `then` never runs and a tap on the duel card has no
    // effect.
    if (!str) return;
    queryServer(this, MsgId.C2S_1101, { str }, (activity) => then?.(activity));
  }

  private showDuel({ guildRank, activityPhase, closeTime }: Answers[1101]): void {
    // A rank that is not in the table leaves the title and the picture as they were.
    const row = duelRankTable.get(guildRank);
    if (row) {
      this.duelCard.title = `${row.rankName} Guild`;
      this.duelCard.emblem = crestUrl(row.guildRank);
    }
    // The phase is an index into the captions: 0 gives "Signup:", 2 gives "Truce:". An unknown
    // phase shows the time without a caption.
    this.duelCard.showCountdown(phaseCaptions[activityPhase] ?? '', closeTime);
  }

  private openDuel(): void {
    this.requestDuel((activity) => {
      const panel = guildServices.duelPanel(activity);
      // Without a panel the current part stays in view, and neither the flag nor the event is
      // touched.
      if (!panel) return;
      this.duel.replaceChildren(panel);
      this.show(this.duel);
      GuildManager.isOpenBoss = true;
      EventCenter.instance.emit(EventType.GUILD_HUODONG, { type: DUEL_EVENT });
    });
  }
}
