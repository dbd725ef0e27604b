/*
 * Shows what the garden chest holds now, how long it has been filling and when it can be claimed.
 * The data comes from the progress kept by HuanjingManager and is evaluated against server time on
 * each refresh. A refresh runs when the manager reports new progress and also once a second, since
 * contents and countdown move on without any message. The view embeds component instances held in
 * fields, so a refresh changes these in place and rebuilds the item cells only if the contents
 * differ.
 */
import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR, TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { chestContent, chestHours, chestRates } from './chest';
import { hourlyText } from './hourly';
import { HuanjingManager } from './huanjing-manager';
import { floorOf } from './tables';

const CHEST_SIZE = 224;
const CELL_SIZE = 96;
/** Seconds between two updates of the content. */
const REFRESH_SECONDS = 1;
const EMPTY_CHEST_TEXT = 'Clear a floor to start filling the chest';
const { muted, good } = textColor.vellum;
/**
 * Gives an empty list for a floor that is missing from the table, so the chest calculations can
 * loop over the result without a check.
 */
const floorEarningsOf = (type: number, floor: number) => floorOf(type, floor)?.speed ?? [];

/** Drawing of a lit stone in the garden, on which the chest stands. */
const litStone = (width: number, height: number): Drawing => {
  // Centre of the rays and of the two glows, 110 above the lower edge. At a height of 330 that is
  // y = 220. The shapes are listed from back to front, so the stone comes last and covers the
  // grass.
  const [x, y] = [width / 2, height - 110];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1D4F78', '#3A8C94', '#8FCBA8') },
    { d: raysPath(x, y, 18, width), fill: '#FFF1C4', alpha: 0.2 },
    { d: circle(x, y, 170), fill: '#FFE9A8', alpha: 0.26 },
    { d: circle(x, y, 116), fill: '#FFF4CF', alpha: 0.4 },
    { d: `M0 ${height - 64}Q${x} ${height - 104} ${width} ${height - 64}V${height}H0Z`, fill: '#3F7452' },
    { d: circle(x, height - 44, 190, 32), line: '#161C38', width: 7, fill: '#D9C79A' },
    { d: circle(x, height - 52, 182, 27), fill: '#F4E8C4' },
  ];
};

/** Dialog with the chest of the garden: what it holds, and how fast it fills. */
export class HuanJingBoxDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly chest = make(Icon, { icon: 'chestClosed', size: CHEST_SIZE });
  private readonly txtMost = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly txtHours = make(Label, { name: 'txtHours', look: 'heavy', color: good });
  /**
   * The minimum height of 96 + 34 = 130 keeps the panel from shrinking when the short hint stands
   * in place of the cells and their rate labels.
   */
  private readonly cells = make(Row, { justify: 'space-around', style: { minHeight: CELL_SIZE + 34 } });
  private readonly red = make(Seal, { count: 0 });
  /**
   * Has to come after the seal, because fields are initialised in order and the seal is passed in
   * as the button's child.
   */
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    grow: 1,
    children: this.red,
    onTap: (button: Button) => sendRequest(button, MsgId.C2S_943, {}, () => this.close()),
    onRefuse: () => MsgManager.showText(this.refusalText),
  });
  /**
   * Contents of the last drawn cells as text. The pairs [[7, 20], [9, 4]] become "7,20,9,4". It
   * starts as undefined rather than an empty text, because an empty chest also gives an empty text
   * and its hint would then not be drawn the first time.
   */
  private drawn?: string;

  view = () => (
    <Popup
      title="Chest"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 330 }}>
        <Scene makeDrawing={litStone} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 34 }}>
          {this.chest}
        </Row>
        <PicturePlate at={{ position: 'absolute', left: 14, top: 14 }}>{this.txtMost}</PicturePlate>
      </Box>
      <Row justify="space-between" style={{ paddingHorizontal: 4 }}>
        <Label look="heading" text="Currently obtainable" />
        <Row gap={8}>
          <Label color={muted} text="Offline duration:" />
          {this.txtHours}
        </Row>
      </Row>
      <Panel>{this.cells}</Panel>
      <RichText look="small" align="center" maxWidth={620} text={LanguageConst.huanjingTxt1} />
      <Foot>{this.btnClaim}</Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.HUANJING_MAP_INFO_CHANGE, () => this.refresh());
    // Time alone changes the counts, the duration and the countdown, so they are worked out again
    // even if the server sends nothing.
    this.schedule(() => this.refresh(), REFRESH_SECONDS);
  }

  override refresh(): void {
    const { dreamPanelInfo: info, isChestFilling } = HuanjingManager.getInstance();
    this.btnClaim.visible = !!info;
    // Without progress there is nothing to calculate. The request goes out again with each refresh
    // until an answer has been stored, and the stored answer triggers the next refresh through the
    // event.
    if (!info) {
      NetClient.sendMsg(MsgId.C2S_941);
      return;
    }
    const now = SvrTimeUtils.svrCurTime;
    const things = chestContent(info, floorEarningsOf, now);
    // Both conditions are needed: the waiting time must be over, and at least one item must have a
    // count above zero.
    const canClaim = this.millisecondsUntilClaim <= 0 && things.some(([, count]) => count > 0);
    const most = chestHours(info);
    // The time since boxFrom, kept between zero and the capacity of the chest. With a capacity of
    // 12 hours, a chest that has been filling for 30 hours shows 12 hours, and a start that lies
    // in the future shows zero.
    const filled = isChestFilling ? Math.min(most * HOUR, Math.max(0, now - info.boxFrom)) : 0;
    this.chest.icon = canClaim ? 'chestOpen' : 'chestClosed';
    this.txtMost.text = `Maximum offline duration: ${most} hs`;
    this.txtHours.text = DateUtils.formatLeftTime(filled, TimeDisplay.Display_2);
    const wait = DateUtils.formatLeftTime(this.millisecondsUntilClaim, TimeDisplay.DISPLAY_SPECIAL_1);
    // The countdown appears only when a floor has been cleared. Otherwise waiting would not help,
    // and the inactive button keeps its plain text.
    this.btnClaim.text = isChestFilling && this.millisecondsUntilClaim > 0 ? `Claim in ${wait}` : 'Claim';
    this.btnClaim.active = this.red.visible = canClaim;
    // The texts and the button above are updated each second. Stopping here spares the item cells
    // from being created anew while the counts stay the same.
    if (`${things}` === this.drawn) return;
    this.drawn = `${things}`;
    // Turned into a map by item, so that each cell finds its own rate whatever the order of the
    // two lists.
    const rates = new Map(chestRates(info, floorEarningsOf));
    this.cells.replaceChildren(
      things.length > 0 ? (
        things.map(([item, count]) => {
          const cell = uiServices.createItemCell(CELL_SIZE);
          cell.init({ tempId: item, count });
          return (
            <Column align="center" gap={6}>
              {cell}
              <Label look="small" color={good} text={`${hourlyText(rates.get(item) ?? 0)}/hour`} />
            </Column>
          );
        })
      ) : (
        <Label color={muted} text={EMPTY_CHEST_TEXT} />
      ),
    );
  }

  /** Says why the chest can't be claimed. */
  private get refusalText(): string {
    // Checked first, because without a cleared floor the chest stays empty however long the player
    // waits.
    if (!HuanjingManager.getInstance().isChestFilling) return EMPTY_CHEST_TEXT;
    return this.millisecondsUntilClaim > 0 ? 'Claim rewards every 24h' : 'Nothing to claim';
  }

  private get millisecondsUntilClaim(): number {
    // Zero or less means that the wait is over. Missing progress counts as a claim time of 0 and
    // so gives a negative number; refresh returns before using it then, and refusalText stops at
    // its first check.
    return (HuanjingManager.getInstance().dreamPanelInfo?.boxTime ?? 0) - SvrTimeUtils.svrCurTime;
  }
}
