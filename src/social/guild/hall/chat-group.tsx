import { MyLog } from '../../../core/my-log';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { GuildGroup } from '../../../login/hosts/host-features';
import { PlatformManager } from '../../../login/platform/platform-manager';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { GuildJob, GuildManager } from '../guild-manager';

/** The guild's chat in the app round the game, where that app has one. Only the leader can link them. */
export class ChatGroup extends Row {
  private isBindStatus = false;
  private readonly btnLink = make(Button, { name: 'btnLink', size: 'small', grow: 1, onTap: () => this.link() });
  private readonly btnEnter = make(Button, { name: 'btnEnter', size: 'small', grow: 1, onTap: () => this.enter() });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([this.btnLink, this.btnEnter]);
    this.show();
  }

  /** Whether they are linked may have changed. */
  draw(): void {
    this.show();
    if (this.visible) this.tell((group, id) => group.getUnionGroupInfo(id).then(({ bindStatus }) => bindStatus));
  }

  private get isLeader(): boolean {
    return GuildManager.getGuildInfo().rank === GuildJob.Leader;
  }

  /** As the host knows the guild. */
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

  private link(): void {
    if (this.isBindStatus) this.tell((group, id) => group.unbindUnionGroup(id).then(() => false));
    else this.tell((group, id) => group.bindUnionGroup(id).then(({ bindResult }) => bindResult));
  }

  private enter(): void {
    if (this.isBindStatus) this.tell((group, id) => group.joinUnionGroup(id).then(() => true));
    else MsgManager.showText(this.isLeader ? 'Please link guild chat first' : 'Guild Master must link guild chat');
  }

  /** The host answers whether they are linked from then on. What it can't do changes nothing here. */
  private tell(ask: (group: GuildGroup, unionId: string) => Promise<boolean>): void {
    const { guildGroup } = PlatformManager.host;
    if (!guildGroup) return;
    ask(guildGroup, this.unionId).then(
      (isLinked) => {
        this.isBindStatus = isLinked;
        if (this.isValid) this.show();
      },
      (error) => MyLog.log("the guild's chat group:", error),
    );
  }
}
