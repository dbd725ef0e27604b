import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { look } from '../../../net/look';
import { type Answers, MsgId } from '../../../net/message-proto';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Column } from '../../../ui/kit/box';
import { ownLook } from '../../../ui/model/user-model-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { crestOf } from '../arms';
import { stageWords } from '../duel';
import { type GuildBoss, GuildManager } from '../guild-manager';
import type { EventsParams } from '../guild-tabs';
import { guildServices } from '../services';
import { BossPage } from './boss-page';
import { BossStrip } from './boss-strip';
import { EventCard } from './event-card';
import { type Hunted, huntedOf, moodOf, nextOf } from './hunted';
import { duelRankTable, guildEventTable, quarryTable } from './tables';

const { guildbossChallenge, guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku } = RedPointId;
/** `type` of what is shown. */
const BOSSES = 0;
const DUEL = 1;

/** What a guild does together: its bosses, and its duel with others. */
export class GuildBossDlgUI extends BaseView<EventsParams> {
  private readonly strip = make(BossStrip, {
    visible: false,
    onChoose: ({ row }: Hunted) => this.openBosses(row.id),
  });
  private readonly bossCard = make(EventCard, {
    name: 'bossEntry',
    title: 'Guild Boss',
    mood: 6,
    dots: [guildbossChallenge],
    below: this.strip,
    onTap: () => this.openBosses(),
  });
  private readonly duelCard = make(EventCard, {
    name: 'duelEntry',
    title: 'Guild Duel',
    mood: 3,
    dots: [guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku],
    onTap: () => this.openDuel(),
  });
  private readonly overview = make(Column, { grow: 1, gap: 20, children: [this.bossCard, this.duelCard] });
  private readonly bosses = make(BossPage, {
    onRules: () => this.onRuleBtnEvent('gonghui_boss'),
    onStale: () => this.lookAgain(),
  });
  private readonly duel = make(Column, { grow: 1 });
  /** Whom the guild meets next: the first one, until somebody knows. */
  private next = quarryTable.all()[0];

  view = () => [this.overview, this.bosses, this.duel];

  override onLoad(): void {
    this.show(this.overview);
    this.on.hear(MsgId.S2C_1101, (activity) => this.tellDuel(activity));
    // Another day may begin another week, and what others do is seen at once.
    for (const event of [EventType.FAMILY_INFO, EventType.DAY_UPDATE] as const)
      this.on.addEvent(event, () => this.lookAgain());
  }

  private lookAgain(): void {
    this.drawEntry();
    if (!this.visible) return;
    if (this.overview.visible) this.lookRound();
    // He may be back at all events when the answer comes.
    if (this.bosses.visible)
      look(this, MsgId.C2S_274, {}, ({ bossInfo }) => {
        this.bosses.list = bossInfo;
      });
  }

  override refresh(wanted: EventsParams = false): void {
    this.show(this.overview);
    this.drawEntry();
    if (wanted === 'duel') this.openDuel();
    else if (wanted) this.openBosses();
    else this.lookRound();
  }

  private show(shown: Component): void {
    for (const part of [this.overview, this.bosses, this.duel]) part.visible = part === shown;
  }

  private drawEntry(): void {
    const [event] = guildEventTable.all();
    const { lv = 1 } = GuildManager.getGuildInfo();
    this.bossCard.closed = event && lv < event.lv ? `Unlock at Guild Lv ${event.lv}` : '';
    this.bossCard.show({ model: `monster/${this.next?.model}` });
    this.duelCard.show({ look: ownLook() });
  }

  /** How far the guild is with each. */
  private lookRound(): void {
    this.askDuel();
    look(this, MsgId.C2S_1120, {}, (dates) => {
      this.duelCard.below = guildServices.duelDays(dates);
    });
    look(this, MsgId.C2S_274, {}, ({ bossInfo }) => this.tellBosses(bossInfo));
  }

  private tellBosses(bossInfo: readonly GuildBoss[]): void {
    const bosses = huntedOf(bossInfo);
    const next = nextOf(bosses);
    if (!next) return;
    this.next = next.row;
    this.bossCard.mood = moodOf(next.row);
    this.bossCard.note = next.row.name;
    this.bossCard.show({ model: `monster/${next.row.model}` });
    this.strip.visible = true;
    this.strip.show(bosses);
  }

  private openBosses(wanted = ''): void {
    look(this, MsgId.C2S_274, {}, ({ bossInfo }) => {
      GuildManager.isOpenBoss = true;
      this.show(this.bosses);
      if (wanted) this.bosses.wanted = wanted;
      this.bosses.list = bossInfo;
      EventCenter.instance.emit(EventType.GUILD_HUODONG, { type: BOSSES });
    });
  }

  private askDuel(then?: (activity: Answers[1101]) => void): void {
    const { guildId: str } = GuildManager.getGuildInfo();
    if (!str) return;
    look(this, MsgId.C2S_1101, { str }, (activity) => then?.(activity));
  }

  private tellDuel({ guildRank, activityPhase, closeTime }: Answers[1101]): void {
    const row = duelRankTable.get(guildRank);
    if (row) {
      this.duelCard.title = `${row.rankName} Guild`;
      this.duelCard.emblem = crestOf(row.guildRank);
    }
    this.duelCard.count(stageWords[activityPhase] ?? '', closeTime);
  }

  private openDuel(): void {
    this.askDuel((activity) => {
      const panel = guildServices.duelPanel(activity);
      if (!panel) return;
      this.duel.refill(panel);
      this.show(this.duel);
      GuildManager.isOpenBoss = true;
      EventCenter.instance.emit(EventType.GUILD_HUODONG, { type: DUEL });
    });
  }
}
