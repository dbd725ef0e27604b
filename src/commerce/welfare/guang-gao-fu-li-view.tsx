/*
 * Shows the video ads as cards and pays out what the player gets for them. The cards take their
 * view counts from `AdManager`, so the view requests fresh counts and draws again when they
 * arrive. A tap on a card either runs the command of its row or shows the ad, and the rewards
 * appear once the server has confirmed it. Players with the privilege can claim all that is left
 * in one request, which ends in the same `showRewards`.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { Scene } from '../../ui/kit/scene';
import { setSkin } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { ListItem } from '../../ui/widgets/list-item';
import { AdManager } from './ad-manager';
import { drawShadowPlay } from './shadow-play';
import { type AdvertRow, advertTable } from './tables';
import VipManager, { VipIds } from './vip-manager';
import '../../ui/rewards/skins';

type Advert = Readonly<AdvertRow>;

const CELL_SIZE = 96;
const USED_UP_ALPHA = 0.5;
const ITEM_REWARD = 'addItem';
/** Name of the video ad that players can watch as often as they have orders in the market. */
const UNLIMITED_AD = 'Market Refresh';
const { good, bad, muted } = textColor.vellum;

const hasPrivilege = () => VipManager.getInstance().isActive(VipIds.BaiyinVIP);
/**
 * Views left today, never below 0: with `times` 5, two views leave 3, and seven views leave 0
 * instead of -2.
 */
const viewsLeft = ({ id, times }: Advert) => Math.max(0, Number(times) - AdManager.getInstance().getShowAdNum(id));
/**
 * A row whose `cmd` holds only empty entries counts as having no command, so its button plays the
 * ad.
 */
const opensOtherScreen = ({ cmd }: Advert) => cmd.some(Boolean);

/** Card for a video ad: its reward, how often it can still be watched today, and a button. */
class AdCard extends ListItem<Advert> {
  private readonly title = make(Label, { look: 'heavy', fit: true });
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly picture = make(Image, { style: { width: CELL_SIZE, height: CELL_SIZE } });
  private readonly count = make(Label, { look: 'small' });
  private readonly adIcon = make(Icon, { icon: 'film', size: 34 });
  private readonly btnWatch = make(Button, {
    name: 'btn_gg',
    size: 'small',
    gap: 8,
    children: this.adIcon,
    // The row is read at the time of the tap, because a list item can be given another row. The
    // button goes along so that the reward is shown only while it still exists.
    onTap: (button) => this.dataSource && watchAd(this.dataSource, button),
    onRefuse: () => MsgManager.showText('Daily Views Maxed'),
  });

  constructor(node?: Node) {
    super(node);
    setSkin(this, 'card');
    this.style = {
      flexDirection: 'column',
      width: 211,
      height: 250,
      padding: 12,
      paddingTop: 13,
      alignItems: 'center',
    };
    this.append([
      this.title,
      <Box style={{ marginTop: 8, marginBottom: 5, width: CELL_SIZE, height: CELL_SIZE }}>
        {[this.cell, this.picture]}
      </Box>,
      this.count,
      <Column style={{ marginTop: 'auto', alignSelf: 'stretch' }}>{this.btnWatch}</Column>,
    ]);
  }

  /**
   * Fills the card from its row, and sets each property in both directions, so that nothing stays
   * from the row shown before.
   */
  protected override updateByDataSource(): void {
    const row = this.dataSource;
    if (!row) return;
    const { id, name, times, award, awardPars, pic } = row;
    const left = viewsLeft(row);
    // Cards that lead to another screen are never used up, since the view limit concerns only ads
    // played from here.
    const isUsedUp = !opensOtherScreen(row) && left === 0;
    // The card has room for one item, so it shows the first. The reward panel lists all of them.
    const item = award === ITEM_REWARD ? awardPars[0] : undefined;
    this.name = id;
    this.title.text = name;
    this.count.text = name === UNLIMITED_AD ? 'Unlimited' : `${left}/${times} left`;
    this.count.color = left || name === UNLIMITED_AD ? good : bad;
    // The item cell and the picture share one place in the layout, so exactly one of them is
    // visible. Rewards that are not items show the picture named in the row.
    this.cell.visible = !!item;
    if (item) this.cell.init(toItem(item));
    this.cell.node.alpha = isUsedUp ? USED_UP_ALPHA : 1;
    this.picture.visible = !item;
    if (!item) {
      const path = DownLoadUtils.getImgUrl(pic, 'png', IMG_URL_TYPE.HUODONG_IMG);
      this.picture.src = DownLoadManager.getRemoteUrl(path);
    }
    this.adIcon.visible = !opensOtherScreen(row);
    this.btnWatch.text = opensOtherScreen(row) ? 'Go' : 'Watch';
    this.btnWatch.active = !isUsedUp;
  }
}

/**
 * The callback runs only after the server has answered, and the player may have closed the dialog
 * by then. `isValid` keeps the reward panel from opening in that case.
 */
function watchAd(row: Advert, button: Button): void {
  if (opensOtherScreen(row)) CmdUtils.doCmdOption(row.cmd);
  else AdManager.getInstance().showAd(row.id, (id) => button.isValid && showRewards([id]));
}

/**
 * Shows the items for these ads in one panel. An id counts as often as it occurs, so an ad watched
 * twice gives its items twice. Ids without a row are skipped, and so are rewards of other kinds.
 * If nothing remains, no panel opens.
 */
function showRewards(ids: readonly string[]): void {
  const rows = ids.flatMap((id) => advertTable.get(id) ?? []);
  const gains = rows.flatMap(({ award, awardPars }) => (award === ITEM_REWARD ? awardPars : []));
  if (gains.length) PopManager.showRewardPanel(gains);
}

/** Tab of the welfare dialog with video ads and the rewards for watching them. */
export class GuangGaoFuLiView extends BaseView {
  private readonly list = new List<AdCard, Advert>({
    name: 'adverts',
    columns: 3,
    gap: 12,
    sunk: false,
    cell: AdCard,
  });
  private readonly btnGo = make(Button, {
    name: 'btn_go',
    text: 'Go',
    size: 'small',
    style: { width: 110 },
    // Goes with the inactive state that `showAds` sets when the player already has the privilege.
    onRefuse: () => MsgManager.showText('Activated'),
    onTap: () => CmdUtils.doCmdOption(['open', DialogName.HuoDongDlg, { tab: '0', par: '2' }]),
  });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14 };
    return [
      <Box style={{ height: 246 }}>
        <Scene makeDrawing={drawShadowPlay} />
      </Box>,
      this.list,
      <Foot
        line={
          <Row gap={12} style={{ height: 76, paddingHorizontal: 10, paddingBottom: 12 }}>
            <Icon icon="finest" size={46} />
            <Column grow={1}>
              <Label look="heavy" text="Dawnbreaker" />
              <Label look="small" color={muted} text="Privilege: ad rewards without watching" />
            </Column>
            {this.btnGo}
          </Row>
        }
      >
        <Button name="btn_mad" text="Ads All" look="primary" grow={1} onTap={claimAll}>
          <PriceTag text="Claim all with Dawnbreaker" />
        </Button>
      </Foot>,
    ];
  };

  /**
   * Draws the cards again when the view counts, the privilege or the player's level change. A new
   * day or a reconnect can make the counts stale, so these events only request them. The drawing
   * follows with `AD_PLAY_UPDATE`.
   */
  override onLoad(): void {
    const { AD_PLAY_UPDATE, FUBEN_DULANG_TEQUAN } = EventType;
    drawnBy(this, () => this.showAds(), { on: [AD_PLAY_UPDATE, FUBEN_DULANG_TEQUAN], attributes: [NET_ATT.net_lv] });
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => AdManager.getInstance().requestAdData());
  }

  /**
   * Draws at once with the counts known so far, so the tab is not empty while the request is under
   * way.
   */
  override refresh(): void {
    AdManager.getInstance().requestAdData();
    this.showAds();
  }

  /**
   * The level decides which ads are listed, which is why `onLoad` also watches that attribute.
   */
  private showAds(): void {
    this.btnGo.active = !hasPrivilege();
    this.list.setData(ConfigManager.getAdvertDataByRoleLv<AdvertRow>(GlobalData.playerData.level));
  }
}

/** Claims the rewards of all video ads that are left today. Only players with the silver privilege can do so. */
function claimAll(button: Button): void {
  // Without the privilege the button leads to the dialog named here, and nothing is requested.
  if (!hasPrivilege()) LayerManager.showDlgById(DialogName.ShengGuangTeQuanDlg);
  else
    sendRequest(button, MsgId.C2S_812, {}, ({ list }) => {
      AdManager.getInstance().requestAdData();
      // Repeats each id once per view, the form that `showRewards` expects: an entry with
      // `intValue` 3 becomes three equal ids and so triple items.
      const ids = list.flatMap(({ strValue, intValue: views }) => Array<string>(views).fill(strValue));
      // An empty answer means that no views were left to claim.
      if (ids.length) showRewards(ids);
      else MsgManager.showText('Daily Views Maxed');
    });
}
