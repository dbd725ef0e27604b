/*
 * Turns a guild member into a list row with job, online state, power and contribution.
 * `memberRowData` prepares the values, and `MemberRow` draws them when it is given a new data
 * object. Taps on the row and the portrait go out through `onMember` and `onHead`, while the chat
 * button calls `PlayerMenuManager` itself.
 */
import { MyUtils } from '../../../core/my-utils';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Pressable } from '../../../engine/touch/pressable';
import { Row } from '../../../ui/kit/box';
import type { Person } from '../../../ui/kit/head';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { PersonRow } from '../../../ui/kit/person-row';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { MilitaryBadge } from '../../players/military-badge';
import { PlayerMenuManager } from '../../players/player-menu-manager';
import type { Member } from '../guild-manager';
import { jobIcons, lastSeenText } from './members';

export interface MemberRowData extends Person {
  member: Member;
  /** Contribution of the member, for this week or in total. */
  merit: number;
  isOwn: boolean;
}

/**
 * The choice between `weekCount` and `allCount` is made here, so a switch between week and total
 * needs new data objects for the rows.
 */
export const memberRowData = (member: Member, isWeek: boolean, selfId: string): MemberRowData => ({
  ...personOf(member),
  member,
  merit: isWeek ? member.weekCount : member.allCount,
  isOwn: member.id === selfId,
});

const { good, muted } = textColor.vellum;

/** Row of a guild member, with his job on the left and his contribution on the right. */
export class MemberRow extends PersonRow<MemberRowData> {
  onMember?: (member: Member, row: Node) => void;
  /** Called when the member's portrait is tapped. */
  onHead?: (member: Member) => void;
  /**
   * Data object drawn last. It is compared by identity, so changes made inside the same object
   * don't show until `memberRowData` has built a new one.
   */
  private drawn?: MemberRowData;
  private readonly job = make(Icon, { size: 44 });
  private readonly onlineMark = make(SkinPicture, { style: { position: 'absolute', right: -2, bottom: -2 } });
  private readonly txtPower = make(Label, { look: 'caption', color: muted });
  private readonly txtMerit = make(Label, { name: 'txtMerit', look: 'heavy' });
  private readonly btnChat = make(IconButton, {
    name: 'btnChat',
    icon: 'whisper',
    onTap: () => PlayerMenuManager.privateChat(this.dataSource!.member),
  });
  private readonly emblem = make(MilitaryBadge, { style: { width: 52, height: 52 } });

  constructor(node?: Node) {
    super(node);
    this.txtNote.style = { width: 116 };
    this.head.children = this.onlineMark;
    this.head.name = 'btnRole';
    // The handler reads `dataSource` at the time of the tap, so it reports the member shown then,
    // even if the row has been given other data since it was built.
    this.head.node.addComponent(Pressable).onTap = () => this.onHead?.(this.dataSource!.member);
    this.about.children = (
      <Row gap={5}>
        <Icon icon="power" size={26} />
        {this.txtPower}
      </Row>
    );
    this.onTap = () => this.onMember?.(this.dataSource!.member, this.node);
  }

  protected override makeStart(): Child {
    // The fixed width keeps the column in place when `updateByDataSource` hides the job icon.
    return (
      <Row justify="center" style={{ width: 46, marginRight: -6 }}>
        {this.job}
      </Row>
    );
  }

  protected override makeEnd(): Child {
    return [
      this.emblem,
      <Row gap={6} justify="flex-end" style={{ width: 92 }}>
        {this.txtMerit}
        <Icon icon="guildContribution" size={32} />
      </Row>,
      <Row style={{ width: 68 }}>{this.btnChat}</Row>,
    ];
  }

  protected override updateByDataSource(): void {
    // Leaves before the base class redraws too, so a repeated call with the same object costs
    // nothing.
    if (!this.dataSource || this.dataSource === this.drawn) return;
    this.drawn = this.dataSource;
    super.updateByDataSource();
    const { member, merit, isOwn } = this.dataSource;
    const { rank, status, zhanDouLi, junxianId, race } = member;
    this.name = this.dataSource.name;
    this.own = isOwn;
    this.btnChat.visible = !isOwn;
    const icon = jobIcons[rank];
    // Ordinary members have no entry in `jobIcons`. The icon is then hidden and not reset, which
    // matters when the row showed an officer before.
    this.job.visible = !!icon;
    if (icon) this.job.icon = icon;
    // `status` holds the seconds offline, with 0 for online. At 7200 the head is drawn as away,
    // the mark is "offline" and the note says "2h ago" in the muted colour.
    this.head.away = status > 0;
    this.onlineMark.skin = status ? 'offline' : 'online';
    this.txtNote.text = lastSeenText(status);
    this.txtNote.color = status ? muted : good;
    this.txtPower.text = MyUtils.formatNum2(zhanDouLi);
    this.txtMerit.text = MyUtils.formatNum2(merit);
    this.emblem.showRank(junxianId, race);
  }
}
