/*
 * Lists the guild invitations that are still open and lets the player accept or refuse each. The
 * dialog keeps no copy of its own: it reads the shared `invitations` whenever it draws, and builds
 * all rows anew. An answer goes to the server first, then the invitation is removed from the
 * shared list, and then `draw` shows the rest or closes the dialog. Server messages also lead to
 * `draw`.
 */
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GameUtils } from '../../../core/game-utils';
import { SingletonManager } from '../../../core/start/singleton';
import type { Child, Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { LongList } from '../../../ui/kit/long-list';
import { EmptyState } from '../../../ui/kit/panel';
import { textColor } from '../../../ui/kit/theme';
import { avatarPicture } from '../../../ui/model/ui-player-head';
import { coatOfArmsUrl } from '../coat-of-arms';
import { GuildManager } from '../guild-manager';
import type { GuildEntry } from './guild-entry';
import { invitations } from './invitations';

const DIALOG_WIDTH = 706;
const COAT_OF_ARMS_SIZE = 104;
/** Maximum height of the list in pixels: five invitations fit, and more of them scroll. */
const MAX_LIST_HEIGHT = 768;
const { muted } = textColor.vellum;

/** Dialog with guild invitations, each with the player who has sent it. */
export class GuildInviteListDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * This column stays for the dialog's whole life; refresh replaces just its children, so the
   * scrolling list around it needn't be rebuilt.
   */
  private readonly invitationRows = make(Column, { name: 'letters', gap: 12 });
  private readonly list = make(LongList, {
    longest: MAX_LIST_HEIGHT,
    style: { alignSelf: 'stretch' },
    children: this.invitationRows,
  });

  view = () => (
    <Popup
      title="Guild Invitations"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 22 }}
    >
      {this.list}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // The handler ignores what the messages contain and reads `invitations`, so that list has to
    // be up to date by the time the event arrives.
    for (const id of [MsgId.S2C_252, MsgId.S2C_255]) this.on.addEvent(id, () => this.draw());
  }

  /**
   * The empty state appears only if the dialog is refreshed directly without any invitations,
   * since `draw` closes it in that case instead of coming here.
   */
  override refresh(): void {
    const { list } = invitations;
    this.invitationRows.replaceChildren(
      list.length ? (
        list.map((guild) => this.makeInvitation(guild))
      ) : (
        <Column style={{ height: 260 }}>
          <EmptyState icon="guild" text="No invitations" />
        </Column>
      ),
    );
  }

  /** Shows the notice over the main screen again if invitations are open, as nothing else leads to this dialog. */
  override preClose(): void {
    // After the last answer the list is already empty, so no notice comes back.
    if (invitations.list.length) SingletonManager.find(GuildManager)?.handleInvitation();
  }

  private makeInvitation(guild: GuildEntry): Child {
    const { id, name, leader, inviter, touxiangId } = guild;
    const head = make(Head, { size: 58 });
    // Uses || so that an empty address also falls back to the default picture, not just a missing
    // one.
    const face = avatarPicture(touxiangId) || DownLoadManager.getRemoteUrl('images/npchead/race1.png');
    // Only name and picture come from the invitation; level and vocation are fixed at 0.
    head.show({ name: inviter, level: 0, vocation: 0, head: face });
    return (
      <Row name={name} skin="row" gap={14} style={{ height: 144, paddingHorizontal: 16, paddingBottom: 4 }}>
        <Box style={{ width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE }}>
          <Image src={coatOfArmsUrl(id)} style={{ width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE }} />
          <Box style={{ position: 'absolute', right: -12, bottom: -8 }}>{head}</Box>
        </Box>
        <Column grow={1} gap={8} style={{ paddingLeft: 8 }}>
          <Label look="heading" text={name} fit />
          <Row gap={6}>
            <Icon icon="leader" size={28} />
            <Label look="caption" color={muted} text={`Leader: ${GameUtils.getRealName(leader)}`} fit />
          </Row>
          <Label look="caption" color={muted} text={`Inviter: ${GameUtils.getRealName(inviter)}`} fit />
        </Column>
        <IconButton name="btnReject" icon="refused" onTap={(button) => this.answerInvitation(button, id, false)} />
        <Button
          name="btnApprove"
          text="Approve"
          look="primary"
          size="small"
          style={{ width: 140 }}
          onTap={(button) => this.answerInvitation(button, id, true)}
        />
      </Row>
    );
  }

  /**
   * Here 1 accepts and 0 refuses, the other way round than in the dialog for applicants, where
   * approving is 0. If the request fails, the invitation stays in the list.
   */
  private answerInvitation(button: Component, id: string, isWelcome: boolean): void {
    sendRequest(button, MsgId.C2S_254, { intValue: Number(isWelcome), strValue: id }, () => {
      // Must come before `draw`, which decides from the shared list whether to redraw or close.
      // Removing the last invitation also takes away its shortcut button.
      invitations.removeFrom(id);
      this.draw();
    });
  }

  /** Redraws the list, or closes the dialog after the last answer. */
  private draw(): void {
    if (invitations.list.length) this.refresh();
    else this.close();
  }
}
