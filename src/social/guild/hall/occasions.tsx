import { DownLoadManager } from '../../../core/content/down-load-manager';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Answers } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { boxStateOf } from '../../../ui/rewards/gift-state';
import { quarryTable } from '../bosses/tables';
import { duel, stageWords } from '../duel';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { GuildTab } from '../guild-tabs';
import { OccasionCard } from './occasion-card';

/** All that can be done for the guild today. One tap leads into the thing itself. */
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

  /** The record, or a red dot, is another one. */
  draw(): void {
    const { moneyJXNum = 0, goldJXNum = 0 } = GuildManager.getGuildInfo();
    const { erveryJuanXianCount, goldJuanXianCount } = GuildManager;
    const left = Math.max(0, erveryJuanXianCount - moneyJXNum) + Math.max(0, goldJuanXianCount - goldJXNum);
    this.donate.waits = left;
    this.donate.note = left ? `${left} left today` : 'Done today';
    this.duel.waits = duel.errands;
  }

  /** The first one who can be fought is in the picture. */
  showBosses(bosses: readonly GuildBoss[]): void {
    const open = bosses.filter(({ enable }) => enable === 1);
    const alive = open.filter(({ lefttimeBox, myAwardStatus }) => !myAwardStatus || lefttimeBox > 0);
    const chests = open.filter(({ myAwardStatus }) => boxStateOf(myAwardStatus) === 'claimable').length;
    const fights = Math.max(0, ...alive.map(({ myFreeCount }) => myFreeCount));
    const { url = '' } = quarryTable.get((alive[0] ?? bosses[0])?.mapId ?? '') ?? {};
    this.boss.portrait = url && DownLoadManager.getRemoteUrl(url);
    this.boss.waits = fights + chests;
    if (fights && chests) this.boss.note = `${countOf(fights, 'fight')}, ${countOf(chests, 'chest')}`;
    else if (fights) this.boss.note = fights === 1 ? '1 free fight' : `${fights} free fights`;
    else if (chests) this.boss.note = 'Chest ready';
    else this.boss.note = open.length ? 'Done today' : 'Locked';
  }

  showDuel({ activityPhase, closeTime }: Answers[1101]): void {
    this.duel.count(stageWords[activityPhase] ?? '', closeTime);
  }
}

const countOf = (count: number, what: string): string => `${count} ${what}${count === 1 ? '' : 's'}`;

/** Past the page of all events. */
function openEvent(event: 'boss' | 'duel'): void {
  GuildManager.isOpenBoss = event === 'boss';
  LayerManager.showDlgById(DialogName.GuildDlg, { tab: GuildTab.Events, event });
}
