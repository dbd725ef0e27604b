import { HuoDongType } from '../../core/constants/codes';
import { CurrencyStrip } from '../../ui/currencies/currency-strip';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { type GiftPage, PagesDlg } from '../../ui/rewards/pages-dlg';

/** The funds in the order of their tabs. */
export const fundTypes = [
  HuoDongType.GROWUP_JIJIN,
  HuoDongType.LIEREN_JIJIN,
  HuoDongType.FUBEN_JIJIN,
  HuoDongType.HUOZHAN_JIJIN,
  HuoDongType.BUJI_JIJIN,
] as const;

interface Page extends GiftPage {
  /** Where something waits that stands on this page. */
  types: readonly number[];
}

const { zunxiang, jijin, libao, qiandao, fuli_ad } = RedPointId;
const { ZUNXIANG, LIBAO, QIANDAO, AD } = HuoDongType;
// biome-ignore format: a table, one row to a line
const pages: readonly Page[] = [
  { text: 'Premium', title: 'Premium', system: 'so_zunxiang', view: DialogName.ZunXiangView, dots: [zunxiang], types: [ZUNXIANG] },
  { text: 'Fund', title: 'Fund', system: 'so_jijin', view: DialogName.JiJinView, dots: [jijin], types: fundTypes },
  { text: 'Pack', title: 'Pack', system: 'so_libao', view: DialogName.LiBaoView, dots: [libao], types: [LIBAO] },
  { text: 'Sign', title: 'Sign', system: 'so_qiandao', view: DialogName.QianDaoView, dots: [qiandao], types: [QIANDAO] },
  { text: 'Ads', title: 'Ad Bonus', system: 'so_guanggao', view: DialogName.GuangGaoFuLiView, dots: [fuli_ad], types: [AD] },
];

export const waits = (type: number): boolean => RedPointManager.activityStatus[type] === '1';

type Value = string | number;

/** A tab, perhaps with what its page shall show. */
export type HubParams = Value | { tab?: Value; par?: Value };

/** All that is given, and what can be bought besides. Asked for no tab, it opens where something waits. */
export class HuoDongDlg extends PagesDlg {
  override pages = pages;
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
    pages.findIndex(({ types }) => types.some(waits)),
  );
