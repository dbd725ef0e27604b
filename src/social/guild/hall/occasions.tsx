/*
 * Shows donations, bosses and the duel as three cards in a row. Their data arrive separately:
 * `draw` reads the guild's record and the duel's red dots, `showBosses` takes the list of bosses
 * and `showDuel` an answer of the server. The three methods set different properties, so they can
 * be called in any order. Taps on the boss and duel cards lead through `openEvent` to the events
 * tab of the guild dialog.
 */
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Answers } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { boxStateOf } from '../../../ui/rewards/gift-state';
import { bossTable } from '../bosses/tables';
import { duel, phaseCaptions } from '../duel';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { GuildTab } from '../guild-tabs';
import { OccasionCard } from './occasion-card';

/** Row with today's guild activities. A tap on a card opens the activity. */
export class Occasions extends Row {
  private readonly donate = make(OccasionCard, {
    name: 'btnJuanXian',
    title: 'Donate',
    picture: 'donate',
    mood: 5,
    onTap: () => LayerManager.instance?.showOrHideDlg(DialogName.GuildJuanXianUI),
  });
  private readonly boss = make(OccasionCard, {
    name: 'btnBoss',
    title: 'Guild Boss',
    portrait: '',
    mood: 6,
    onTap: () => openEvent('boss'),
  });
  private readonly duel = make(OccasionCard, {
    name: 'btnDuel',
    title: 'Guild Duel',
    picture: 'arena',
    mood: 3,
    onTap: () => openEvent('duel'),
  });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([this.donate, this.boss, this.duel]);
  }

  /** Redraws the cards after a change of the guild's record or of a red dot. */
  draw(): void {
    const { moneyJXNum = 0, goldJXNum = 0 } = GuildManager.getGuildInfo();
    const { erveryJuanXianCount, goldJuanXianCount } = GuildManager;
    // The two kinds of donation are limited separately, so that a surplus in one doesn't use up
    // the other. With limits of 5 and 2, and 6 and 1 donations made, 0 + 1 = 1 is left.
    const left = Math.max(0, erveryJuanXianCount - moneyJXNum) + Math.max(0, goldJuanXianCount - goldJXNum);
    this.donate.remainingCount = left;
    this.donate.note = left ? `${left} left today` : 'Done today';
    this.duel.remainingCount = duel.redDotCount;
  }

  /** Shows what can be done at the bosses, with a picture of the first one who can be fought. */
  showBosses(bosses: readonly GuildBoss[]): void {
    const open = bosses.filter(({ enable }) => enable === 1);
    const alive = open.filter(({ lefttimeBox, myAwardStatus }) => !myAwardStatus || lefttimeBox > 0);
    const chests = open.filter(({ myAwardStatus }) => boxStateOf(myAwardStatus) === 'claimable').length;
    // This is the highest number of free fights at one boss, not the sum: 1 and 3 give 3. The
    // leading 0 covers an empty list, for which `Math.max` would return -Infinity.
    const fights = Math.max(0, ...alive.map(({ myFreeCount }) => myFreeCount));
    // If no boss can be fought, the first one of the whole list lends his picture.
    const { url = '' } = bossTable.get((alive[0] ?? bosses[0])?.mapId ?? '') ?? {};
    this.boss.portrait = url && DownLoadManager.getRemoteUrl(url);
    // The seal adds up both kinds of work: 2 fights and 1 chest give a 3, with the note "2 fights,
    // 1 chest".
    this.boss.remainingCount = fights + chests;
    if (fights && chests) this.boss.note = `${countText(fights, 'fight')}, ${countText(chests, 'chest')}`;
    else if (fights) this.boss.note = fights === 1 ? '1 free fight' : `${fights} free fights`;
    else if (chests) this.boss.note = 'Chest ready';
    else this.boss.note = open.length ? 'Done today' : 'Locked';
  }

  showDuel({ activityPhase, closeTime }: Answers[1101]): void {
    this.duel.showCountdown(phaseCaptions[activityPhase] ?? '', closeTime);
  }
}

const countText = (count: number, what: string): string => `${count} ${what}${count === 1 ? '' : 's'}`;

/** Opens an event directly, without the overview of all events. */
function openEvent(event: 'boss' | 'duel'): void {
  // The flag is shared state of `GuildManager`. It is written for both events, so opening the duel
  // clears what an earlier visit to the boss has left.
  GuildManager.isOpenBoss = event === 'boss';
  LayerManager.showDlgById(DialogName.GuildDlg, { tab: GuildTab.Events, event });
}
