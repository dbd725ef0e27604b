import { MyLog } from '../../../core/my-log';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { GuildGroup } from '../../../login/hosts/host-features';
import { PlatformManager } from '../../../login/platform/platform-manager';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { GuildJob, GuildManager } from '../guild-manager';

/**
 * Buttons for the guild's chat group in the host app, if the host app has such groups. Only the leader can link one.
 */
export class ChatGroup extends Row {
  private isBindStatus = false;
  private readonly btnLink = make(Button, { name: 'btnLink', size: 'small', grow: 1, onTap: () => this.linkGroup() });
  private readonly btnEnter = make(Button, {
    name: 'btnEnter',
    size: 'small',
    grow: 1,
    onTap: () => this.enterGroup(),
  });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([this.btnLink, this.btnEnter]);
    this.show();
  }

  /** Redraws the buttons, and asks the host app whether the group is linked. */
  draw(): void {
    this.show();
    if (this.visible) this.callHostApp((group, id) => group.getUnionGroupInfo(id).then(({ bindStatus }) => bindStatus));
  }

  private get isLeader(): boolean {
    return GuildManager.getGuildInfo().rank === GuildJob.Leader;
  }

  /** Id of the guild in the host app. */
  private get unionId(): string {
    const { guildId = '' } = GuildManager.getGuildInfo();
    return guildId === '0' ? '' : guildId.replaceAll('.', '');
  }

  private show(): void {
    const { isBindStatus, isLeader } = this;
    this.visible = !!PlatformManager.host.guildGroup && !!this.unionId;
    this.btnLink.visible = isLeader;
    this.btnLink.text = isBindStatus ? 'Unlink' : 'Not Linked';
    this.btnEnter.visible = isBindStatus || !isLeader;
    this.btnEnter.text = isBindStatus ? 'Enter Guild Chat' : 'Join Guild Chat';
  }

  private linkGroup(): void {
    if (this.isBindStatus) this.callHostApp((group, id) => group.unbindUnionGroup(id).then(() => false));
    else this.callHostApp((group, id) => group.bindUnionGroup(id).then(({ bindResult }) => bindResult));
  }

  private enterGroup(): void {
    if (this.isBindStatus) this.callHostApp((group, id) => group.joinUnionGroup(id).then(() => true));
    else MsgManager.showText(this.isLeader ? 'Please link guild chat first' : 'Guild Master must link guild chat');
  }

  /** Calls the host app, which answers whether the group is linked from now on. Errors change nothing. */
  private callHostApp(ask: (group: GuildGroup, unionId: string) => Promise<boolean>): void {
    const { guildGroup } = PlatformManager.host;
    if (!guildGroup) return;
    ask(guildGroup, this.unionId).then(
      (isLinked) => {
        this.isBindStatus = isLinked;
        if (this.isValid) this.show();
      },
      (error) => MyLog.log("the guild's chat group has failed:", error),
    );
  }
}
