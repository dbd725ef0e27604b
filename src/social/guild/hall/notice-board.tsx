import { MyLog } from '../../../core/my-log';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { escapeRich } from '../../../engine/rich-text/parse';
import { PlatformManager } from '../../../login/platform/platform-manager';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Input } from '../../../ui/kit/form';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { GuildManager } from '../guild-manager';
import { NOTICE_LENGTH } from '../tables';

/**
 * Panel with the guild's notice, which officers can edit. While they write, changes of the guild's record don't
 * interrupt them.
 */
export class NoticeBoard extends Row {
  /** 1: the notice was edited, but isn't saved yet. */
  private btn_status = 0;
  /** Notice before it was edited. */
  private oldText = '';
  private readonly txtNotice = make(Label, { name: 'txtNotice', wrap: true, maxLines: 2 });
  private readonly notice = make(Row, {
    name: 'notice',
    grow: 1,
    onTap: () => this.showWholeNotice(),
    children: this.txtNotice,
  });
  private readonly input = make(Input, {
    name: 'editNotice',
    lines: 2,
    maxLength: NOTICE_LENGTH,
    visible: false,
    style: { flexGrow: 1, flexBasis: 0, height: 76, paddingVertical: 4 },
    onChange: () => {
      this.btn_status = 1;
    },
  });
  private readonly btnEdit = make(Button, {
    name: 'btnEdit',
    text: 'Edit',
    size: 'small',
    onTap: () => this.editOrSave(),
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { gap: 14, height: 92, paddingLeft: 16, paddingRight: 14, paddingBottom: 4 };
    // The keyboard stays open when "Save" is tapped.
    this.input.around = this;
    this.append([<Icon icon="notice" size={50} />, this.notice, this.input, this.btnEdit]);
  }

  /** Redraws the notice after a change of the guild's record. */
  draw(): void {
    this.btnEdit.visible = GuildManager.isOfficer;
    if (this.input.visible && !GuildManager.isOfficer) this.showInput(false);
    if (!this.input.visible) this.txtNotice.text = this.noticeText || LanguageConst.hanghui_notice;
  }

  private get noticeText(): string {
    return GuildManager.getGuildInfo().info ?? '';
  }

  private showInput(isShown: boolean): void {
    this.btn_status = 0;
    this.input.visible = isShown;
    this.notice.visible = !isShown;
    this.btnEdit.text = isShown ? 'Save' : 'Edit';
  }

  private editOrSave(): void {
    if (!this.input.visible) {
      this.oldText = this.noticeText;
      this.input.text = this.oldText;
      this.showInput(true);
      this.input.focus();
      return;
    }
    const isEdited = this.btn_status === 1;
    const text = this.input.text.trim();
    this.showInput(false);
    this.draw();
    if (isEdited && text && text !== this.oldText) void this.saveNotice(text);
  }

  /** Shows the new notice at once, and the old one again if the server refuses or the connection is lost. */
  private async saveNotice(text: string): Promise<void> {
    this.txtNotice.text = text;
    const isFine = await passesWordFilter(text);
    if (!this.isValid) return;
    const restore = () => this.draw();
    if (isFine) {
      const body = { strValue: text, strValue2: GuildManager.getGuildInfo().guildId ?? '' };
      sendRequest(this.btnEdit, MsgId.C2S_237, body, undefined, restore, restore);
    } else {
      MsgManager.showText('Contains prohibited content!');
      restore();
    }
  }

  private showWholeNotice(): void {
    if (this.noticeText) PopManager.showRule(escapeRich(this.noticeText), LanguageConst.hanghui_notice);
  }
}

/** Whether the host app's word filter accepts a text. Without a filter, or if it fails, every text is accepted. */
async function passesWordFilter(text: string): Promise<boolean> {
  try {
    return (await PlatformManager.host.checkWord?.(text)) ?? true;
  } catch (error) {
    MyLog.error('the word filter has failed:', error);
    return true;
  }
}
