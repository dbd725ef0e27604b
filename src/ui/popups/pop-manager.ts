import type { POP_CHECK_CONST } from '../../core/constants/const';
import type { Reward } from '../../core/reward-utils';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import type { CurrencyKey } from '../currencies/currencies';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { TopPopup } from './top-popup';

/** Key of the choice to travel to rare monsters without being asked. */
export const RARE_MONSTER_CHECK = 'XIYOU_FUHUO';

export interface PopOptions {
  /** Text of the confirm button. Default: "Confirm". */
  okStr?: string;
  /** Text of the cancel button. Default: "Cancel". */
  cancelStr?: string;
  /** Third answer, below the other two. */
  other?: { text: string; onTap: () => void };
  /** 1: there is only a confirm button. */
  btnNum?: number;
  /** Same as `btnNum`. */
  buttonNum?: number;
  title?: string;
  /** The player can choose not to be asked this again until the next login. Key of that choice. */
  check?: keyof typeof POP_CHECK_CONST;
  /** The box for that choice isn't ticked at first. */
  notSelected?: boolean;
  /** Shows how much money the player has. */
  currency?: 1 | boolean;
  /** Currency to show in place of gold and diamonds. */
  purse?: CurrencyKey;
  /** "Cancel" does something that can't be undone: the close button then only closes. */
  cancelClose?: boolean;
  showClose?: boolean;
  /** Seconds before the player can confirm. */
  delayTime?: number;
  /** The price of the question is paid with items. */
  needConsume?: boolean;
  /** Price, if it isn't that of a teleport. */
  cost?: Reward;
  /** Picture of the rare monster that the question is about. */
  monsteHead?: string;
}

export interface PopRequest {
  msg: string;
  okFun?: (() => void) | null;
  cancelFun?: (() => void) | null;
  params?: PopOptions | null;
}

const openDialog = (name: DialogName, params: unknown) => LayerManager.instance?.showDlg(name, params);
const toggleDialog = (name: DialogName, params: unknown) => LayerManager.instance?.showOrHideDlg(name, params);

/** Asks the player questions, and shows rules and rewards. */
export class PopManager extends Singleton {
  /**
   * Keys of questions that the player doesn't want to be asked. Reset with the main scene, and thus before every login.
   */
  private readonly notPopMap = new Set<string>();
  /** Questions that wait for their turn, the oldest first. */
  private readonly popParams: PopRequest[] = [];
  /** Text of the last question in each dialog. */
  private readonly lastQuestions = new Map<DialogName, string>();
  /** Reward lists that the open reward panel shows. */
  private rewards: unknown[] = [];

  /**
   * Asks a question. Further questions wait until it is answered. With `other` the question shows a price, with `xiyou`
   * it is about a rare monster: these two replace an open question of their kind.
   */
  static showPop(
    msg: string,
    okFun: PopRequest['okFun'],
    cancelFun: PopRequest['cancelFun'] = null,
    params: PopOptions | null = null,
    other = false,
    xiyou = false,
  ): void {
    const request = { msg, okFun, cancelFun, params };
    const check = xiyou ? RARE_MONSTER_CHECK : params?.check;
    if (check && PopManager.hasCheckType(check)) okFun?.();
    else if (xiyou) openDialog(DialogName.XiYouFuHuoPopDlg, request);
    else if (other)
      PopManager.getInstance().showQuestion(
        params?.needConsume ? DialogName.CommonPopDlg2 : DialogName.OtherPopDlg,
        request,
      );
    else if (LayerManager.instance?.isOpened(DialogName.CommonPopDlg)) PopManager.getInstance().addToQueue(request);
    else PopManager.getInstance().showQuestion(DialogName.CommonPopDlg, request);
  }

  /** Closes a question that needs no answer any more, or removes it from the queue. */
  static withdrawQuestion(question: string): void {
    const manager = PopManager.getInstance();
    const place = manager.popParams.findIndex(({ msg }) => msg === question);
    if (place >= 0) manager.popParams.splice(place, 1);
    else
      for (const [dialog, msg] of manager.lastQuestions) if (msg === question) LayerManager.instance?.closeDlg(dialog);
  }

  /** Asks the next question that waits. Those that the player has silenced meanwhile are confirmed at once. */
  static checkNextPop(): void {
    const { popParams } = PopManager.getInstance();
    while (popParams.length && !LayerManager.instance?.isOpened(DialogName.CommonPopDlg)) {
      const { msg, okFun, cancelFun, params } = popParams.shift()!;
      PopManager.showPop(msg, okFun, cancelFun, params);
    }
  }

  static addPopCheck(key: string): void {
    PopManager.getInstance().notPopMap.add(key);
  }

  static delPopCheck(key: string): void {
    PopManager.getInstance().notPopMap.delete(key);
  }

  static resetPopCheck(): void {
    PopManager.getInstance().notPopMap.clear();
  }

  static hasCheckType(key: string): boolean {
    return PopManager.getInstance().notPopMap.has(key);
  }

  /** Asks a question above everything else, in any scene. */
  static showTopPopupView(
    msg: string,
    okFun: PopRequest['okFun'],
    cancelFun: PopRequest['cancelFun'] = null,
    params: PopOptions | null = null,
  ): void {
    TopPopup.show({ msg, okFun, cancelFun, params });
  }

  static showRule(text: string, title = 'Tip:'): void {
    toggleDialog(DialogName.RuleDlg, { msg: text, title });
  }

  /** Shows a list of rewards. If the panel is open, the list is added to it; the very same list closes the panel. */
  static showRewardPanel(list: unknown): void {
    const manager = PopManager.getInstance();
    if (!LayerManager.instance?.isOpened(DialogName.ShowReward)) manager.rewards = [];
    const isShown = manager.rewards.includes(list);
    manager.rewards.push(list);
    (isShown ? toggleDialog : openDialog)(DialogName.ShowReward, list);
  }

  static showMonsterDropPanel(rewards: unknown): void {
    toggleDialog(DialogName.ShowMonsterDropDlg, rewards);
  }

  /** Shows mounts that the player has received. If the panel is open, they are added to it. */
  static showMountRewardPanel(mountItems: unknown, itemlist: unknown): void {
    openDialog(DialogName.ShowRewardMountDlg, { mountItems, itemlist });
  }

  /** Shows where to get more of an item, once the feature for that is unlocked. */
  static showItemNotEnoughTip(itemId: string): void {
    if (services.isOpenById('so_gongnengzhyin')) LayerManager.showDlgById(DialogName.ItemNotEnoughTip, itemId);
  }

  private showQuestion(dialog: DialogName, request: PopRequest): void {
    this.lastQuestions.set(dialog, request.msg);
    openDialog(dialog, request);
  }

  private addToQueue(request: PopRequest): void {
    if (!this.popParams.some(({ msg }) => msg === request.msg)) this.popParams.push(request);
  }
}
