import type { POP_CHECK_CONST } from '../../core/constants/const';
import type { Reward } from '../../core/reward-utils';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import type { CurrencyKey } from '../currencies/currencies';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { TopPopup } from './top-popup';

/** The player wants to go to rare monsters without being asked. */
export const RARE_MONSTER = 'XIYOU_FUHUO';

export interface PopOptions {
  /** "Confirm" without it. */
  okStr?: string;
  /** "Cancel" without it. */
  cancelStr?: string;
  /** A third answer, below the two. */
  other?: { text: string; onTap: () => void };
  /** 1: the player can only confirm. */
  btnNum?: number;
  /** The same as `btnNum`. */
  buttonNum?: number;
  title?: string;
  /** The player may choose not to be asked this again until the next login. */
  check?: keyof typeof POP_CHECK_CONST;
  /** That choice begins unticked. */
  notSelected?: boolean;
  /** Shows what money the player has. */
  currency?: 1 | boolean;
  /** Shows this purse in place of gold and diamonds. */
  purse?: CurrencyKey;
  /** "Cancel" does something that can't be undone: the close button then only closes. */
  cancelClose?: boolean;
  showClose?: boolean;
  /** Seconds before the player can confirm. */
  delayTime?: number;
  /** Of the questions that show a price: one that is paid in goods. */
  needConsume?: boolean;
  /** The price, where it isn't that of a journey. */
  cost?: Reward;
  /** The portrait of a rare monster. */
  monsteHead?: string;
}

export interface PopRequest {
  msg: string;
  okFun?: (() => void) | null;
  cancelFun?: (() => void) | null;
  params?: PopOptions | null;
}

const show = (name: DialogName, params: unknown) => LayerManager.instance?.showDlg(name, params);
const toggle = (name: DialogName, params: unknown) => LayerManager.instance?.showOrHideDlg(name, params);

/** Asks the player, and shows panels of rules and rewards. */
export class PopManager extends Singleton {
  /** What the player doesn't want to be asked. It ends with the main scene, and thus before every login. */
  private readonly notPopMap = new Set<string>();
  /** Questions that wait for their turn, the oldest first. */
  private readonly popParams: PopRequest[] = [];
  /** What each dialog has asked last. */
  private readonly asked = new Map<DialogName, string>();
  /** The lists on the reward panel. */
  private rewards: unknown[] = [];

  /**
   * Asks a question; those that come while it is shown wait for their turn. With `other` it shows a price, with `xiyou`
   * it tells of a rare monster: these two take the place of one that is shown.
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
    const check = xiyou ? RARE_MONSTER : params?.check;
    if (check && PopManager.hasCheckType(check)) okFun?.();
    else if (xiyou) show(DialogName.XiYouFuHuoPopDlg, request);
    else if (other)
      PopManager.getInstance().ask(params?.needConsume ? DialogName.CommonPopDlg2 : DialogName.OtherPopDlg, request);
    else if (LayerManager.instance?.isOpened(DialogName.CommonPopDlg)) PopManager.getInstance().queue(request);
    else PopManager.getInstance().ask(DialogName.CommonPopDlg, request);
  }

  /** Nobody needs to answer that any more. */
  static takeBack(question: string): void {
    const manager = PopManager.getInstance();
    const place = manager.popParams.findIndex(({ msg }) => msg === question);
    if (place >= 0) manager.popParams.splice(place, 1);
    else for (const [dialog, msg] of manager.asked) if (msg === question) LayerManager.instance?.closeDlg(dialog);
  }

  /** Asks the next question that waits. Those that the player has silenced meanwhile are answered at once. */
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

  /** Asks above everything else, in any scene. */
  static showTopPopupView(
    msg: string,
    okFun: PopRequest['okFun'],
    cancelFun: PopRequest['cancelFun'] = null,
    params: PopOptions | null = null,
  ): void {
    TopPopup.show({ msg, okFun, cancelFun, params });
  }

  static showRule(text: string, title = 'Tip:'): void {
    toggle(DialogName.RuleDlg, { msg: text, title });
  }

  /** The very list that is shown closes the panel; another one is added to it. */
  static showRewardPanel(list: unknown): void {
    const manager = PopManager.getInstance();
    if (!LayerManager.instance?.isOpened(DialogName.ShowReward)) manager.rewards = [];
    const isShown = manager.rewards.includes(list);
    manager.rewards.push(list);
    (isShown ? toggle : show)(DialogName.ShowReward, list);
  }

  static showMonsterDropPanel(rewards: unknown): void {
    toggle(DialogName.ShowMonsterDropDlg, rewards);
  }

  /** While it is open, others are added to it. */
  static showMountRewardPanel(mountItems: unknown, itemlist: unknown): void {
    show(DialogName.ShowRewardMountDlg, { mountItems, itemlist });
  }

  /** Where to get more of an item, once the player may know that. */
  static showItemNotEnoughTip(itemId: string): void {
    if (services.isOpenById('so_gongnengzhyin')) LayerManager.showDlgById(DialogName.ItemNotEnoughTip, itemId);
  }

  private ask(dialog: DialogName, request: PopRequest): void {
    this.asked.set(dialog, request.msg);
    show(dialog, request);
  }

  private queue(request: PopRequest): void {
    if (!this.popParams.some(({ msg }) => msg === request.msg)) this.popParams.push(request);
  }
}
