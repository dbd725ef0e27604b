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
import { CHEST_LEFT_WARNING, goToOwnChest, isOwnChestLeft } from '../../chests/own-chest';
import { currentLoot } from '../../loot/current-loot';
import { paintingRenderer } from '../../places/painting-renderer';
import { currentRun } from '../current-run';
import { dungeonRunKind } from '../fuben-kinds';
import { CHESTS_LOST_WARNING, confirmExit, isExitBlocked, leaveRun } from '../leave-run';
import { runStatistics, teamLooks } from './party';
import { ResultSheet, type RunResult } from './result-sheet';

/**
 * Base of the dialogs with the result of a run. Closes only when the player leaves the map, so that Exit can be tapped
 * again until then.
 */
abstract class ResultDlg<Message> extends BaseDialog<Message> {
  protected readonly sheet = make(ResultSheet, {
    onLeave: () => this.onLeave(),
    onLoot: () => currentLoot.show(),
    onOpen: () => openAllChests(this.sheet.btnOpen),
  });
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, children: this.sheet });

  view = () => this.frame;

  protected abstract readResult(message: Message): RunResult;

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
    this.on.addEvent(EventType.FUBEN_REWARD_CHANGE, () => this.showUnclaimedRewards());
  }

  override refresh(message?: Message): void {
    if (!message) return;
    this.frame.title = zoneTable.get(GlobalData.playerData.curMapId)?.name ?? '';
    this.sheet.show(this.readResult(message));
    this.showUnclaimedRewards();
  }

  protected showUnclaimedRewards(): void {
    this.sheet.unclaimedRewards = currentLoot.loot ? 'loot' : hasSharedChests() ? 'chests' : undefined;
  }

  private onLeave(): void {
    if (isExitBlocked()) return;
    const { curMapId } = GlobalData.playerData;
    const leave = () => leaveRun(curMapId);
    const fetch = () => {
      this.close();
      goToOwnChest();
    };
    if (currentLoot.loot || hasSharedChests()) confirmExit(CHESTS_LOST_WARNING, leave);
    else if (isOwnChestLeft()) confirmExit(CHEST_LEFT_WARNING, leave, fetch);
    else leave();
  }
}

/** Whether leaving would lose unopened chests. In dungeons for one player the chests belong to the player anyway. */
const hasSharedChests = (): boolean =>
  dungeonRunKind(GlobalData.playerData.curMapId).questions.length > 0 && currentRun.unopened > 0;

/** Dialog with the result of a run in a dungeon. */
export class FubenReward3Dlg extends ResultDlg<Body<'CopyMapResultResp'>> {
  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_321, ({ leftime: left }) => {
      this.sheet.countDown({ left, hasChests: hasSharedChests() });
      this.showUnclaimedRewards();
    });
  }

  protected override readResult({ timeout, time, left, items }: Body<'CopyMapResultResp'>): RunResult {
    return {
      end: timeout ? 'late' : 'victory',
      heroes: teamLooks(),
      doers: runStatistics(),
      makeDrawing: paintingRenderer(GlobalData.playerData.curMapId),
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

/** Base for the results of bosses that many players fight. Shows only the player's own damage. */
abstract class HuntResultDlg extends ResultDlg<HuntResult> {
  /** Returns the text that is shown in place of rewards. */
  protected abstract noRewardText(boxesLeft?: number): string;

  protected override readResult({ harm, items, left, surplusBoxNum, isBeaten }: HuntResult): RunResult {
    const end = isBeaten ? 'victory' : 'over';
    return { end, heroes: [ownLook()], harm, rewards: items, nothing: this.noRewardText(surplusBoxNum), left };
  }
}
/** Dialog with the result of a fight against the boss of a guild. */
export class FubenReward4Dlg extends HuntResultDlg {
  protected override noRewardText(boxesLeft?: number): string {
    return boxesLeft
      ? 'Empty more of the boss’s health bars to earn a chest'
      : 'You have claimed all chest rewards from this BOSS';
  }
}
/** Dialog with the result of a fight against the boss of an event. */
export class FubenReward5Dlg extends HuntResultDlg {
  protected override noRewardText(): string {
    return 'You dealt no damage, so you get no rewards';
  }
}
