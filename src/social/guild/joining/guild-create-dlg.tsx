/*
 * Lets the player name and found a guild, and shows the required level and the cost. The button is
 * active when name, level and money all suffice; drawButton decides this again after each edit and
 * when the player's level, guild or money changes. Both a tap and a refused tap end in
 * createGuild, which itself checks just the length of the name and leaves the rest to the server.
 * The dialog closes after success, or when the player turns out to have a guild.
 */
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { MoneyConsume } from '../../../ui/currencies/money-consume';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { shake } from '../../../ui/kit/animations';
import { banner } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Input } from '../../../ui/kit/form';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { GuildManager } from '../guild-manager';

const { good, bad, muted } = textColor.vellum;
/** Limits for the length of a guild's name. */
const NAME_LENGTH = { least: 3, most: 16 };

/** Picture of a banner that is still empty. */
const paintEmptyBanner = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2F6E9E', '#8CC6C8', '#FBE8B4') },
  { d: raysPath(width / 2, height * 0.6, 18, width), fill: '#FFFFFF', alpha: 0.2 },
  { d: circle(width / 2, height * 0.6, 110), fill: '#FFF6D6', alpha: 0.5 },
  { d: `M0 ${height - 30}Q${width / 2} ${height - 78} ${width} ${height - 30}V${height}H0Z`, fill: '#5FA574' },
  { d: `M${width / 2} 30V${height - 40}`, line: '#161C38', width: 18 },
  { d: `M${width / 2} 30V${height - 40}`, line: '#A9683A', width: 10 },
  banner('teal', width / 2, 30, 0.86),
];

/** Dialog in which the player founds a guild. */
export class GuildCreateDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly editName = make(Input, {
    name: 'editName',
    placeholder: 'Enter Guild name',
    maxLength: NAME_LENGTH.most,
    // The length of the name is one of the conditions for an active button.
    onChange: () => this.drawButton(),
    onSubmit: () => this.createGuild(),
  });
  private readonly txtLevel = make(Label, { name: 'txtLevel', look: 'heavy' });
  private readonly cost = make(MoneyConsume, { name: 'cost', style: {}, isWorded: true });
  private readonly btnCreate = make(Button, {
    name: 'btnCreate',
    text: 'Create',
    look: 'primary',
    grow: 1,
    onTap: () => this.createGuild(),
    // Tells the player what is missing.
    onRefuse: () => this.createGuild(),
  });

  view = () => (
    <Popup title="Create Guild" onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 18 }}>
      <Box style={{ alignSelf: 'stretch', height: 300 }}>
        <Scene makeDrawing={paintEmptyBanner} />
      </Box>
      <Column style={{ alignSelf: 'stretch' }}>{this.editName}</Column>
      <Column align="center">
        <Row gap={10}>
          <Label color={muted} text="Lv Req:" />
          {this.txtLevel}
        </Row>
        <Row gap={16} justify="center" style={{ height: 56 }}>
          <Label color={muted} text="Cost:" />
          {this.cost}
        </Row>
      </Column>
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnCreate}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.bindSensitiveCheck(this.editName);
    // Level and money decide whether the button is active, and a new guild id closes the dialog.
    drawnBy(this, () => this.showRequiredLevel(), { attributes: [NET_ATT.net_lv, NET_ATT.net_guild_id], money: true });
  }

  override refresh(): void {
    // The constant holds the currency and the amount with a comma between them: 'x,500' gives the
    // currency 'x' and the amount 500.
    const [currency = '', amount] = GuildManager.getGuildConst('createCost').split(',');
    this.editName.text = '';
    // The cost must be set before showRequiredLevel, because that ends in drawButton, which reads
    // `cost.isSatisfy`.
    this.cost.init(Number(amount), currency);
    this.showRequiredLevel();
  }

  private get hasRequiredLevel(): boolean {
    // The constant is text, so it is turned into a number first. A player at exactly the required
    // level passes.
    return GlobalData.playerData.level >= Number(GuildManager.getGuildConst('createLevel'));
  }

  /** Shows the required level, or closes the dialog if the player has a guild by now. */
  private showRequiredLevel(): void {
    // Returns at once, as the level and the button needn't be drawn in a dialog that is closing.
    if (GlobalData.playerData.hasGuild) {
      this.close();
      return;
    }
    this.txtLevel.text = GuildManager.getGuildConst('createLevel');
    this.txtLevel.color = this.hasRequiredLevel ? good : bad;
    this.drawButton();
  }

  private get guildName(): string {
    // Spaces at the ends don't count: ' ab ' has four characters, but gives a name of two, which
    // is too short. The check and the request both use this trimmed name.
    return this.editName.text.trim();
  }

  private drawButton(): void {
    // An inactive button still answers taps through `onRefuse`, so this changes how it looks and
    // which callback runs, not whether createGuild is called.
    this.btnCreate.active = this.guildName.length >= NAME_LENGTH.least && this.hasRequiredLevel && this.cost.isSatisfy;
  }

  /** Founds the guild. Names that are too short are refused here, all others are checked by the server. */
  private createGuild(): void {
    const name = this.guildName;
    // Only the lower limit is tested. The input field has the upper one as its `maxLength`, and
    // trimming can't make a name longer.
    if (name.length >= NAME_LENGTH.least) {
      // After a failure the dialog stays open with the name marked, so the player can change it
      // and try again.
      sendRequest(
        this.btnCreate,
        MsgId.C2S_231,
        { str: name },
        () => this.close(),
        () => this.editName.markInvalid(),
      );
      return;
    }
    // Nothing is sent from here on; the field is marked and shaken, and the message gives both
    // limits.
    this.editName.markInvalid();
    shake(this.editName.node);
    MsgManager.showText(`Guild names have ${NAME_LENGTH.least} to ${NAME_LENGTH.most} letters or spaces.`);
  }
}
