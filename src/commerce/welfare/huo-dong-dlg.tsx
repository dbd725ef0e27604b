import { HuoDongType } from '../../core/constants/codes';
import { CurrencyStrip } from '../../ui/currencies/currency-strip';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { type GiftPage, PagesDlg } from '../../ui/rewards/pages-dlg';

/** Reward that can become claimable: its index in the list of states that the server sends, and its red dot. */
type ClaimState = readonly [type: number, dot: RedPoint];

interface WelfarePage extends GiftPage {
  system: string;
  /** Rewards that can become claimable on the page. */
  states: readonly ClaimState[];
}

const { zunxiang, libao, qiandao, fuli_ad, jijin } = RedPointId;
const { ZUNXIANG, LIBAO, QIANDAO, AD } = HuoDongType;

/** Funds in the order of their tabs. */
export const fundStates: readonly ClaimState[] = [
  [HuoDongType.GROWUP_JIJIN, RedPointId.growup_jijin],
  [HuoDongType.LIEREN_JIJIN, RedPointId.lieren_jijin],
  [HuoDongType.FUBEN_JIJIN, RedPointId.fuben_jijin],
  [HuoDongType.HUOZHAN_JIJIN, RedPointId.huozhan_jijin],
  [HuoDongType.BUJI_JIJIN, RedPointId.buji_jijin],
];

// biome-ignore format: a table, one row to a line
export const welfarePages: readonly WelfarePage[] = [
  { text: 'Premium', title: 'Premium', system: 'so_zunxiang', view: DialogName.ZunXiangView, dots: [zunxiang], states: [[ZUNXIANG, zunxiang]] },
  { text: 'Fund', title: 'Fund', system: 'so_jijin', view: DialogName.JiJinView, dots: [jijin], states: fundStates },
  { text: 'Pack', title: 'Pack', system: 'so_libao', view: DialogName.LiBaoView, dots: [libao], states: [[LIBAO, libao]] },
  { text: 'Sign', title: 'Sign', system: 'so_qiandao', view: DialogName.QianDaoView, dots: [qiandao], states: [[QIANDAO, qiandao]] },
  { text: 'Ads', title: 'Ad Bonus', system: 'so_guanggao', view: DialogName.GuangGaoFuLiView, dots: [fuli_ad], states: [[AD, fuli_ad]] },
];

export const canClaim = (type: number): boolean => RedPointManager.activityStatus[type] === '1';

type TabValue = string | number;

/** Index of the tab, perhaps with a parameter for its page. */
export type HubParams = TabValue | { tab?: TabValue; par?: TabValue };

/**
 * Welfare dialog, with a page each for privileges, funds, packs, sign-in and video ads. Without a tab it opens where a
 * reward can be claimed.
 */
export class HuoDongDlg extends PagesDlg {
  override pages = welfarePages;
  protected override readonly isDense = false;
  protected override readonly head = <CurrencyStrip />;
  protected override parm = 0;

  override refresh(param?: HubParams): void {
    const { tab, par } = typeof param === 'object' ? param : { tab: param };
    if (par) this.parm = Number(par);
    const isAsked = tab !== undefined && !(typeof param === 'object' && tab === 0);
    this.tab.selectIndexWithNotify(isAsked ? Number(tab) : defaultTab());
  }
}

export const defaultTab = (): number =>
  Math.max(
    0,
    welfarePages.findIndex(({ states }) => states.some(([type]) => canClaim(type))),
  );
