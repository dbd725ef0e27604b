import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { serverNameOf } from '../../../login/servers/group-labels';
import type { Body } from '../../../net/bodies';
import { coatOfArmsUrl } from '../../../social/guild/coat-of-arms';
import { Flag } from '../../../social/guild/growing/flag';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { personOf } from '../../../ui/model/person-of';
import { uiServices } from '../../../ui/services';

type DuelGuildCard = Body<'GuildDuelCard'>;
type GuildLeader = NonNullable<NonNullable<DuelGuildCard['leaderId']>['playerMsg']>;

const DIALOG_WIDTH = 690;
const { ink, vellum } = textColor;

/** Guild posts in the order of their rows. */
const guildPosts = [
  { name: 'Leader', icon: 'chengzhen_gonghui_icon_02' },
  { name: 'Vice Leader', icon: 'chengzhen_gonghui_icon_01' },
] as const;

const GuildLeaderRow = ({ chief, post: { name, icon } }: { chief: GuildLeader; post: (typeof guildPosts)[number] }) => {
  const head = make(Head, { size: 80 });
  const person = personOf(chief);
  head.show(person);
  return (
    <Row
      name={`chief ${chief.id}`}
      skin="row"
      gap={14}
      style={{ height: 108, paddingHorizontal: 16, paddingBottom: 4 }}
      onTap={({ node }) => uiServices.openPlayerMenu(chief, { target: node })}
    >
      {head}
      <Column grow={1} gap={8}>
        <Row gap={8}>
          <Image frame={icon} style={{ width: 34, height: 34 }} />
          <Label look="heading" text={person.name} fit />
        </Row>
        <Label look="caption" color={vellum.muted} text={name} />
      </Column>
      <Label look="caption" color={vellum.muted} text="Power" />
      <Icon icon="power" size={30} />
      <Label look="heavy" text={MyUtils.formatNum2(chief.zhanli)} />
    </Row>
  );
};

/** Dialog with information about the opposing guild: its server, its power, and its leaders. */
export class GuildTarInfoDlg extends BaseDialog<DuelGuildCard> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly flag = make(Box, { style: fillParent });
  private readonly txtName = make(Label, { look: 'title', color: ink.title, fit: true });
  private readonly facts = make(Row, {
    justify: 'space-between',
    gap: 14,
    style: { alignSelf: 'stretch', height: 60 },
  });
  private readonly chiefs = make(Column, { gap: 12, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup
      title="Guild Info"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 24, gap: 14 }}
    >
      <Box style={{ alignSelf: 'stretch', height: 320 }}>
        {this.flag}
        <Column align="center" style={{ position: 'absolute', left: 16, right: 16, bottom: 8 }}>
          {this.txtName}
        </Column>
      </Box>
      {[this.facts, this.chiefs]}
    </Popup>
  );

  override refresh(card?: DuelGuildCard): void {
    if (!card) return;
    const { guildName, guildId, lv, zZhanLi, serverId, leaderId, leaderId2 } = card;
    this.flag.replaceChildren(<Flag arms={coatOfArmsUrl(guildId)} isOther />);
    this.txtName.text = guildName;
    this.facts.replaceChildren([
      <Row gap={10} style={{ flexShrink: 1 }}>
        <Chip text={`Lv: ${lv}`} />
        <Label look="caption" color={vellum.muted} text={serverNameOf(serverId)} fit />
      </Row>,
      <Row gap={6}>
        <Label look="caption" color={vellum.muted} text="Power" />
        <Icon icon="power" size={30} />
        <Label look="heavy" text={MyUtils.formatNum2(zZhanLi)} />
      </Row>,
      <Row gap={14}>
        <Label look="caption" color={vellum.muted} text={`Guild id: ${guildId}`} />
        <IconButton name="btnCopy" icon="copy" onTap={() => this.copyGuildId(guildId)} />
      </Row>,
    ]);
    const chiefs = [leaderId, leaderId2].flatMap((chief) => chief?.playerMsg ?? []);
    this.chiefs.replaceChildren(chiefs.map((chief, i) => <GuildLeaderRow chief={chief} post={guildPosts[i]!} />));
  }

  private copyGuildId(guildId: string): void {
    MyUtils.Copy(guildId);
    MsgManager.showText('Copied ID');
  }
}
