import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../../ui/kit/frame';
import { ownLook } from '../../../ui/model/user-model-comp';
import { zoneTable } from '../../../world/maps/map-tables';
import { openAllChests } from '../../chests/open-all';
import { CHEST_LEFT, goToOwnChest, isOwnChestLeft } from '../../chests/own-chest';
import { currentLoot } from '../../loot/current-loot';
import { paintingOf } from '../../places/places';
import { currentRun } from '../current-run';
import { fubenKindOf } from '../fuben-kinds';
import { askToLeave, FORFEIT, leaveRun, mustStay } from '../leave-run';
import { doersOf, heroesOf } from './party';
import { type Result, ResultSheet } from './result-sheet';

/** How a run has ended. It goes with the place: until then "Exit" can be touched again. */
abstract class ResultDlg<Message> extends BaseDialog<Message> {
  protected readonly sheet = make(ResultSheet, {
    onLeave: () => this.onLeave(),
    onLoot: () => currentLoot.show(),
    onOpen: () => openAllChests(this.sheet.btnOpen),
  });
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, children: this.sheet });

  view = () => this.frame;

  protected abstract read(message: Message): Result;

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
    this.on.addEvent(EventType.FUBEN_REWARD_CHANGE, () => this.drawRest());
  }

  override refresh(message?: Message): void {
    if (!message) return;
    this.frame.title = zoneTable.get(GlobalData.playerData.curMapId)?.name ?? '';
    this.sheet.show(this.read(message));
    this.drawRest();
  }

  protected drawRest(): void {
    this.sheet.rest = currentLoot.loot ? 'loot' : hasSharedChests() ? 'chests' : undefined;
  }

  private onLeave(): void {
    if (mustStay()) return;
    const { curMapId } = GlobalData.playerData;
    const leave = () => leaveRun(curMapId);
    const fetch = () => {
      this.close();
      goToOwnChest();
    };
    if (currentLoot.loot || hasSharedChests()) askToLeave(FORFEIT, leave);
    else if (isOwnChestLeft()) askToLeave(CHEST_LEFT, leave, fetch);
    else leave();
  }
}

/** What nobody shares with him is his anyway. */
const hasSharedChests = (): boolean =>
  fubenKindOf(GlobalData.playerData.curMapId).questions.length > 0 && currentRun.unopened > 0;

/** Of a dungeon. */
export class FubenReward3Dlg extends ResultDlg<Body<'CopyMapResultResp'>> {
  override onLoad(): void {
    super.onLoad();
    this.on.hear(MsgId.S2C_321, ({ leftime: left }) => {
      this.sheet.countDown({ left, hasChests: hasSharedChests() });
      this.drawRest();
    });
  }

  protected override read({ timeout, time, left, items }: Body<'CopyMapResultResp'>): Result {
    return {
      end: timeout ? 'late' : 'victory',
      heroes: heroesOf(),
      doers: doersOf(),
      makeDrawing: paintingOf(GlobalData.playerData.curMapId),
      time,
      left,
      hasChests: hasSharedChests(),
      rewards: items,
      nothing: 'Nothing this time',
    };
  }
}

type HuntResult = Pick<Body<'GuildBossMapEndMsg'>, 'harm' | 'items'> &
  Partial<Pick<Body<'GuildBossMapEndMsg'>, 'left' | 'surplusBoxNum'> & Pick<Body<'NianShouSettleMsg'>, 'isBeaten'>>;

/** Of a boss whom many fight: everybody sees what he has done himself. */
abstract class HuntResultDlg extends ResultDlg<HuntResult> {
  /** In place of rewards. */
  protected abstract sayNothing(boxesLeft?: number): string;

  protected override read({ harm, items, left, surplusBoxNum, isBeaten }: HuntResult): Result {
    const end = isBeaten ? 'victory' : 'over';
    return { end, heroes: [ownLook()], harm, rewards: items, nothing: this.sayNothing(surplusBoxNum), left };
  }
}
/** The boss of a guild. */
export class FubenReward4Dlg extends HuntResultDlg {
  protected override sayNothing(boxesLeft?: number): string {
    return boxesLeft
      ? 'Empty more of the boss’s health bars to earn a chest'
      : 'You have claimed all chest rewards from this BOSS';
  }
}
/** That of an event. */
export class FubenReward5Dlg extends HuntResultDlg {
  protected override sayNothing(): string {
    return 'No rewards for no DMG was dealt.';
  }
}
