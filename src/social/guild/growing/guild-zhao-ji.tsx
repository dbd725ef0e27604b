/*
 * Presents one summons with a picture of its caller, and lets the player walk to him or delete the
 * summons. `refresh` fills in the words at once, while the figure stays hidden until two requests
 * in a row have delivered the caller's look. Both buttons act on the summons kept by the dialog,
 * and the stored list changes through the functions of the summons module.
 */
import { GongXianType } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { banner } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Checkbox } from '../../../ui/kit/form';
import { Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { openSummons, removeSummons, type Summons, summonsText, walkToCaller } from './summons';

/**
 * The caller's x follows from this: (638 - 72) * 0.4 = 226.4. `paintHill` centres the rays and the
 * bright disc at the same 0.4 of its width, so the two factors must change together.
 */
const DIALOG_WIDTH = 638;
/**
 * The caller's feet are at 300 - 54 = 246. At his x, the edge of the front hill is at about 300 -
 * 59 = 241, so he stands just below it.
 */
const PICTURE_HEIGHT = 300;
/** Position of the caller's feet on the hill, in pixels, and his scale. */
const CALLER_POSITION = { x: (DIALOG_WIDTH - 72) * 0.4, y: PICTURE_HEIGHT - 54, scale: 1.34 } as const;

/** Picture of the hill from which the caller summons the others. */
const paintHill = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#3A3F86', '#B8688C', '#FFC890') },
  { d: raysPath(width * 0.4, height * 0.52, 18, width, 0.5), fill: '#FFFFFF', alpha: 0.16 },
  { d: circle(width * 0.4, height * 0.5, 96), fill: '#FFF1C8', alpha: 0.5 },
  {
    d: `M0 ${height - 66}L90 ${height - 128}L190 ${height - 70}L300 ${height - 116}L430 ${height - 60}L${width} ${height - 104}V${height}H0Z`,
    fill: '#6C4E86',
  },
  { d: `M0 ${height - 20}Q${width * 0.4} ${height - 96} ${width} ${height - 26}V${height}H0Z`, fill: '#3E2E5C' },
  banner('teal', width * 0.76, 34, 0.74),
];

/** Dialog with a summons: a guild member calls the others to his position. */
export class GuildZhaoJi extends BaseDialog<Summons> {
  override kind = 'popup' as const;
  /**
   * The very object from the stored list, not a copy: `removeSummons` finds entries by identity.
   */
  private summons?: Summons;
  private readonly figure = new UserModelComp();
  private readonly txtWords = make(RichText, { name: 'txtDesc', look: 'popup', maxWidth: 540, align: 'center' });
  private readonly tog = make(Checkbox, {
    name: 'tog',
    text: "Don't Show Again",
    // The flag has the opposite sense of the box: a tick sets it to false. New summons are still
    // stored then, but `handleSummons` no longer shows the button for them.
    onChange: (isTicked) => {
      GlobalData.playerData.family_zhaoji = !isTicked;
    },
  });

  view = () => (
    <Popup
      title="Guild Summons"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 24, gap: 16 }}
    >
      <Box style={{ alignSelf: 'stretch', height: PICTURE_HEIGHT }}>
        <Scene makeDrawing={paintHill} />
        {this.figure}
        <Icon icon="horn" size={66} style={{ position: 'absolute', left: 262, top: 92 }} />
      </Box>
      <Column align="center" justify="center" gap={4} style={{ minHeight: 70 }}>
        {this.txtWords}
        <Label look="small" color={textColor.vellum.muted} text="Recycle deletes this summons." />
      </Column>
      <Row gap={24} style={{ alignSelf: 'stretch', marginHorizontal: 8 }}>
        <Button name="btnRecycle" text="Recycle" grow={1} onTap={() => this.dismissSummons()} />
        <Button name="btnGo" text="Go" look="primary" grow={1.4} onTap={() => this.goToCaller()} />
      </Row>
      <Column align="center" gap={4}>
        {this.tog}
        <Label look="small" color={textColor.vellum.muted} text="Cut me some slack." />
      </Column>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.figure.node.position.set(CALLER_POSITION.x, CALLER_POSITION.y);
    this.figure.node.scale.set(CALLER_POSITION.scale);
  }

  /**
   * Without a parameter, takes the latest open summons, and closes the dialog if there is none.
   */
  override refresh(summons: Summons | undefined = openSummons()[0]): void {
    if (!summons) {
      this.close();
      return;
    }
    // Must be set before `showCaller`, whose answers are compared with it.
    this.summons = summons;
    this.txtWords.text = summonsText(summons);
    this.tog.on = !GlobalData.playerData.family_zhaoji;
    // Hides the figure of an earlier summons until the new caller's look has arrived.
    this.figure.visible = false;
    this.showCaller(summons.caller);
  }

  /**
   * Shows the caller's figure. The summons holds only his name: the member list has his id, and the server sends his
   * look.
   */
  private showCaller(caller: string): void {
    const strValue = GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
    queryServer(this, MsgId.C2S_240, { strValue, intValue: GongXianType.GONGXIAN_ZHOU }, ({ list }) => {
      // Compares whole names, server prefix included. If the caller isn't in the list, the dialog
      // works on without a figure.
      const member = list.find(({ name }) => name === caller);
      if (!member) return;
      queryServer(this, MsgId.C2S_279, { str: member.id }, ({ playerInfo }) => {
        const player = playerInfo.find(({ playerMsg }) => playerMsg?.id === member.id);
        // The dialog may show another summons by now; a late answer must not put the wrong player
        // on the hill.
        if (!player?.playerMsg || this.summons?.caller !== caller) return;
        this.figure.visible = true;
        // Overrides the mount in a copy, which leaves the answer itself unchanged.
        this.figure.showPlayer({ ...player, playerMsg: { ...player.playerMsg, mountId: '' } });
      });
    });
  }

  private goToCaller(): void {
    // Runs only once `walkToCaller` has removed the summons. On an instance map it isn't called,
    // so the dialogs stay open under the notice. It closes the list of summons as well as this
    // dialog.
    const leave = () => {
      LayerManager.instance?.closeDlg(DialogName.GuildGather);
      this.close();
    };
    if (this.summons) walkToCaller(this.summons, leave);
  }

  private dismissSummons(): void {
    if (this.summons) removeSummons([this.summons]);
    this.close();
  }
}
