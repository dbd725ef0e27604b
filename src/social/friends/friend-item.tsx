/*
 * Draws one player as a row for the friend, request, search and block lists. `rowDataOf` wraps a
 * player's record as row data; when a row gets that data, `updateByDataSource` fills in its texts
 * and marks, and `showButtons` then picks the buttons from `viewType` and `standing`. The row
 * decides nothing about friendships itself: its answer buttons hand the record to `onAnswer`,
 * while chat and the player menu open directly.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import type { Person } from '../../ui/kit/head';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { IconButton } from '../../ui/kit/icon-button';
import { Label } from '../../ui/kit/label';
import { PersonRow } from '../../ui/kit/person-row';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { uiServices } from '../../ui/services';
import { MilitaryBadge } from '../players/military-badge';
import { PlayerMenuManager } from '../players/player-menu-manager';
import type { Acquaintance } from './acquaintance';
import { ViewType } from './view-type';

/** Friendship with a player: requests can be sent only to new ones. */
export type Friendship = 'new' | 'asked' | 'friend';

export interface PersonRowData extends Person {
  id: string;
  record: Acquaintance;
  standing: Friendship;
}

export const rowDataOf = (record: Acquaintance, standing: Friendship = 'new'): PersonRowData => ({
  ...personOf(record),
  id: record.id,
  record,
  standing,
});

/**
 * The text for `friend` is empty because `btnAdd` is hidden in the friend list, where `btnChat`
 * takes its place.
 */
const buttonTexts = {
  [ViewType.friend]: '',
  [ViewType.apply]: 'Accept',
  [ViewType.search]: 'Apply',
  [ViewType.black]: 'Remove',
};

const { good, muted } = textColor.vellum;

/** Row of a player, with buttons for the usual actions. A tap beside the buttons opens his menu. */
export class FriendItem extends PersonRow<PersonRowData> {
  /**
   * A plain field, so a change shows only when `updateByDataSource` runs again.
   */
  viewType: ViewType = ViewType.friend;
  /** Called when a button is tapped. `isYes`: the main action, such as "Accept"; false for "Reject". */
  onAnswer?: (button: Button, somebody: Acquaintance, isYes: boolean) => void;
  private readonly onlineMark = make(SkinPicture, { style: { position: 'absolute', right: -2, bottom: -2 } });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'caption', color: muted });
  private readonly emblem = make(MilitaryBadge, { style: { width: 52, height: 52 } });
  /**
   * The fixed width belongs to this box, not only to the emblem, so the column stays as wide when
   * the emblem is hidden.
   */
  private readonly rank = make(Row, { style: { width: 52 }, children: this.emblem });
  private readonly btnAdd = make(Button, {
    name: 'btnAdd',
    look: 'primary',
    size: 'small',
    // Reads the record at the time of the tap, so the handler gets the player whom the row shows
    // then.
    onTap: (button) => this.onAnswer?.(button, this.record, true),
  });
  private readonly btnReject = make(Button, {
    name: 'btnReject',
    text: 'Reject',
    size: 'small',
    onTap: (button) => this.onAnswer?.(button, this.record, false),
  });
  private readonly btnChat = make(IconButton, {
    name: 'btnChat',
    icon: 'whisper',
    onTap: () => PlayerMenuManager.privateChat(this.record),
  });

  constructor(node?: Node) {
    super(node);
    this.head.children = this.onlineMark;
    this.about.children = (
      <Row gap={6} style={{ marginLeft: 'auto' }}>
        <Icon icon="power" size={26} />
        {this.txtPower}
      </Row>
    );
    this.onTap = () => uiServices.openPlayerMenu(this.record, { target: this.node });
  }

  /**
   * Needs a data source and throws without one, so use it only after a check or from a tap on a
   * filled row.
   */
  private get record(): Acquaintance {
    return this.dataSource!.record;
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    // Rows can be without data; going on would make `record` throw.
    if (!this.dataSource) return;
    this.name = this.dataSource.name;
    const { isOnLine, guildName, zhanli, junXianId, race } = this.record;
    const isFriend = this.viewType === ViewType.friend;
    const isHere = isOnLine === 1;
    // The head is marked as away only in the friend list; elsewhere neither it nor the note tells
    // whether someone is online.
    this.head.away = isFriend && !isHere;
    this.onlineMark.visible = isFriend;
    this.onlineMark.skin = isHere ? 'online' : 'offline';
    this.txtNote.color = isFriend && isHere ? good : muted;
    this.txtNote.text = isFriend
      ? LanguageConst[isHere ? 'friend_online_online' : 'friend_online_offline']
      : GameUtils.getRealName(guildName);
    // Only the friend list has space for the word "Power": in other lists the buttons need it.
    this.txtPower.text = `${isFriend ? 'Power ' : ''}${MyUtils.formatNum2(zhanli)}`;
    // Comes before `rank.visible`, which is taken from the emblem's visibility for this player.
    this.emblem.showRank(junXianId, race);
    // In the friend list, missing badges keep their space, so that all columns stay in line.
    this.rank.visible = isFriend || this.emblem.visible;
    this.showButtons();
  }

  protected override makeEnd(): Child {
    return <Row gap={12}>{[this.rank, this.btnReject, this.btnAdd, this.btnChat]}</Row>;
  }

  private showButtons(): void {
    const { viewType, dataSource } = this;
    const isAsked = dataSource!.standing === 'asked';
    this.btnChat.visible = viewType === ViewType.friend || dataSource!.standing === 'friend';
    this.btnReject.visible = viewType === ViewType.apply;
    // Exactly one of chat and the main button is visible. A search result who is already a friend
    // gets chat; one with standing `asked` gets an inactive "Applied" instead of "Apply".
    this.btnAdd.visible = !this.btnChat.visible;
    this.btnAdd.look = viewType === ViewType.black ? 'secondary' : 'primary';
    this.btnAdd.text = isAsked ? 'Applied' : buttonTexts[viewType];
    this.btnAdd.active = !isAsked;
  }
}
