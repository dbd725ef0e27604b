import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { slotCountOf } from '../../items/model/containers';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { rattle } from '../../ui/kit/animations';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { SwitchLine } from '../../ui/kit/form';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { AIManager } from './ai-manager';
import { FindsGrid } from './finds-grid';

const PICTURE_HEIGHT = 236;
const BAG_SIZE = 200;
const GRID_HEIGHT = 466;
/** Index of the page with automatic settings in the dialog for dismantling. */
const AUTO_DISMANTLE_PAGE = 1;

/** Landscape at sunrise behind the backpack. */
const sunrise = (width: number, height: number): Drawing => {
  const [x, y] = [width / 2, height - 96];
  const hills = `M0 ${height - 76}Q${width * 0.2} ${height - 128} ${width * 0.45} ${height - 84}T${width} ${height - 96}V${height}H0Z`;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#6E5AA6', '#EE9E86', '#FFE2A6') },
    { d: raysPath(x, y, 20, width), fill: '#FFF3C4', alpha: 0.16 },
    { d: circle(x, y, 128), fill: '#FFF3C4', alpha: 0.5 },
    { d: hills, fill: '#8C6A92' },
    { d: `M0 ${height - 44}Q${x} ${height - 84} ${width} ${height - 44}V${height}H0Z`, fill: '#4F7A5C' },
    { d: circle(x, height - 34, 116, 16), fill: '#2C4E44', alpha: 0.6 },
  ];
};

const isDismantlingOn = (): boolean => SetManager.getConfigVal('tuoguanDismantle', 0) === 1;

/** Dialog with the items that the character has found during AFK hunting. */
export class TuoGuanBagDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly bag = make(Icon, { icon: 'bag', size: BAG_SIZE });
  private readonly txtRoom = make(RichText, { look: 'heavy' });
  private readonly list = new FindsGrid('list');
  private readonly red = make(Seal, { count: 0 });

  view = () => (
    <Popup
      title="AFK Backpack"
      onClose={this.onClickCloseBtn}
      style={{ width: 718 }}
      pageStyle={{ gap: 10, padding: 22, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: PICTURE_HEIGHT }}>
        <Scene makeDrawing={sunrise} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 22 }}>
          {this.bag}
        </Row>
      </Box>
      <Row justify="space-between" style={{ height: 34, paddingHorizontal: 4 }}>
        <Label look="small" color={textColor.vellum.muted} text="Click icon to view item details" />
        {this.txtRoom}
      </Row>
      <Box style={{ height: GRID_HEIGHT, flexDirection: 'column', marginHorizontal: 8 }}>{this.list}</Box>
      <SwitchLine
        text="Enable Dismantle"
        hint="Turns unwanted Gear into materials when you claim"
        name="dismantle"
        on={isDismantlingOn()}
        onChange={(on: boolean) => this.setDismantling(on)}
      />
      <Foot>
        <Button name="btnClaim" text="Claim All" look="primary" grow={1} onTap={(button) => this.claim(button)}>
          {this.red}
        </Button>
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    rattle(this.bag.node, this.bag);
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE] });
  }

  override refresh(): void {
    this.draw();
  }

  private draw(): void {
    const { loot } = AIManager.getInstance();
    this.txtRoom.text = StringUtils.formatStr(LanguageConst.tuoGuanBag, loot.length, slotCountOf(ItemIndex.tuoguan));
    this.list.setData(loot);
    this.red.visible = loot.length > 0;
  }

  /**
   * Turns automatic dismantling on or off. If the player hasn't set yet which items are dismantled, the dialog for that
   * opens.
   */
  private setDismantling(on: boolean): void {
    SetManager.setConfig('tuoguanDismantle', on ? 1 : 0);
    const isSet = GlobalData.playerData.decomposeSetData?.qualityInfo.some(({ it1 }) => it1 === 1);
    if (on && !isSet) LayerManager.showDlgById(DialogName.DecomposeDlg, AUTO_DISMANTLE_PAGE);
  }

  /** Claims the loot. Items that don't fit into the player's bags stay here. */
  private claim(button: Button): void {
    if (AIManager.getInstance().loot.length === 0) {
      MsgManager.showText('Nothing to claim');
      return;
    }
    sendRequest(button, MsgId.C2S_409, { it: isDismantlingOn() ? 1 : 0 }, ({ items }) => {
      // The items that were just claimed may still be in the list.
      const claimed = new Set(items.map(({ uuid }) => uuid));
      if (AIManager.getInstance().loot.every(({ uuid }) => claimed.has(uuid))) this.close();
      else MsgManager.showText('Your bags are full. The rest stays here.');
    });
  }
}
