/*
 * Lists applicants three to a page and sends the leader's answers to the server. `refresh` stores
 * the room and requests the list, which arrives as a message and passes through `showApplicants`,
 * `showPage` and `showCards`. Answers take the same way back: a tap only sends a request, and the
 * cards change when the next list comes. The room's `mapId` selects the request ids, so `refresh`
 * has to set the room before anything is sent.
 */
import { EventType } from '../../core/events/event-type';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { addSnapshot } from '../../engine/snapshot';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Switch, SwitchName } from '../../ui/kit/form';
import { Foot, Popup } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import type { Room } from '../rooms/room-kinds';
import { type TeamMember, toTeamMember } from '../team-member';
import { ApplicantCard } from './applicant-card';
import { closingMessages, requestIdsOf } from './room-requests';

interface Applications {
  fbData: Pick<Room, 'roomId' | 'mapId'>;
}

const CARDS_PER_PAGE = 3;
const { muted } = textColor.vellum;
/** Seconds in which an answered card fades, and in which the other cards move up. */
const CARD_FADE_SECONDS = 0.12;
const CARD_MOVE_SECONDS = 0.16;
/**
 * Takes the place of an applicant's id when an answer is meant for the whole list.
 */
const ALL_APPLICANTS = '';

/** Dialog in which the leader accepts or rejects players who want to join, for dungeons and raids. */
export class FubenApplyDlg extends BaseDialog<Applications> {
  override kind = 'popup' as const;
  private room = { roomId: '', mapId: '' };
  private applicants: readonly TeamMember[] = [];
  /**
   * Counts from 0, while the label counts from 1.
   */
  private page = 0;
  /**
   * Cards now in the row, in the order shown. `showCards` compares them with the next list to see
   * who stays.
   */
  private cards: readonly ApplicantCard[] = [];
  private readonly row = make(Row, { gap: 11, justify: 'center', align: 'stretch', style: { height: 508 } });
  private readonly nobody = <EmptyState icon="noRequests" text="Nobody has applied" />;
  private readonly txtPage = make(Label, { name: 'txtPage', look: 'heading', color: muted });
  private readonly btnBack = this.makeArrow('btnBack', -1);
  private readonly btnNext = this.makeArrow('btnNext', 1);
  private readonly btnRejectAll = make(Button, {
    name: 'btnRejectAll',
    text: 'Reject all',
    grow: 1,
    onTap: (button) => this.sendAnswer(button, ALL_APPLICANTS, false),
  });
  private readonly btnAcceptAll = make(Button, {
    name: 'btnAcceptAll',
    text: 'Accept all',
    grow: 1.4,
    onTap: (button) => this.sendAnswer(button, ALL_APPLICANTS, true),
  });
  private readonly auto = make(Switch, { name: 'auto', onChange: (on) => this.setAutoAccept(on) });

  view = () => {
    this.row.children = this.nobody;
    return (
      <Popup
        title="Application"
        onClose={this.onClickCloseBtn}
        style={{ width: 718 }}
        pageStyle={{ gap: 14, padding: 22, paddingBottom: 8, alignItems: 'stretch' }}
      >
        <Label color={muted} align="center" text="Players who want to join your team" />
        {this.row}
        <Row gap={20} justify="center">
          {this.btnBack}
          <Row justify="center" gap={8} style={{ width: 130 }}>
            <Label color={muted} text="Page" />
            {this.txtPage}
          </Row>
          {this.btnNext}
        </Row>
        <Row justify="space-between" style={{ height: 60, paddingHorizontal: 8 }}>
          <SwitchName toggle={this.auto}>
            <Label text="Auto accept" />
          </SwitchName>
          {this.auto}
        </Row>
        <Foot>
          {this.btnRejectAll}
          {this.btnAcceptAll}
        </Foot>
      </Popup>
    );
  };

  override onLoad(): void {
    super.onLoad();
    // Which of these messages brings the list depends on the room. They are handled here, not in a
    // callback of the request, so that later lists update the dialog too.
    for (const id of [MsgId.S2C_313, MsgId.S2C_786, MsgId.S2C_713] as const)
      this.on.handleMessage(id, (list) => this.showApplicants(list));
    // Closes the dialog when the room is gone, as nobody can join any more.
    for (const id of closingMessages) this.on.handleMessage(id, () => this.close());
    // The list is not requested again after a reconnection; the dialog closes instead.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
  }

  override refresh(params?: Applications): void {
    if (!params) return;
    this.room = params.fbData;
    this.showPage(0);
    queryServer(this, this.applicantIds.applicants, { str: this.room.roomId });
  }

  private get applicantIds() {
    return requestIdsOf(this.room);
  }

  private showApplicants({ playerInfo, auto }: Body<'ApplyRoom'>): void {
    // An entry that `toTeamMember` can't convert is left out, and so doesn't count for the pages
    // either.
    this.applicants = playerInfo.flatMap((one) => toTeamMember(one) ?? []);
    this.auto.on = auto === 1;
    // Stays on the current page when a new list comes. If the list has become too short for it,
    // `showPage` goes to the last page.
    this.showPage(this.page);
  }

  /**
   * Shows a page, moved into the valid range first. With 7 applicants there are 3 pages, so page 5
   * becomes 2, the label reads "3/3" and the slice from 6 to 9 yields one card.
   */
  private showPage(page: number): void {
    const pages = Math.ceil(this.applicants.length / CARDS_PER_PAGE);
    // The outer `Math.max` has to come last: without applicants `pages - 1` is -1, and the page
    // must still be 0.
    this.page = Math.max(0, Math.min(page, pages - 1));
    this.txtPage.text = pages ? `${this.page + 1}/${pages}` : '0/0';
    this.btnBack.active = this.page > 0;
    this.btnNext.active = this.page < pages - 1;
    this.nobody.visible = !pages;
    this.btnRejectAll.look = pages ? 'secondary' : 'disabled';
    this.btnAcceptAll.look = pages ? 'primary' : 'disabled';
    this.showCards(this.applicants.slice(this.page * CARDS_PER_PAGE, (this.page + 1) * CARDS_PER_PAGE));
  }

  /** Shows the cards. Those of applicants who are gone fade out, and the others move up. */
  private showCards(shown: readonly TeamMember[]): void {
    // Left edges of the cards that stay, measured before the row gets its new children. Afterwards
    // the old places would be lost.
    const places = new Map<ApplicantCard, number>();
    for (const card of this.cards) {
      if (shown.some(({ id }) => id === card.who.id)) places.set(card, leftEdgeOf(card));
      else fadeOutCard(card);
    }
    const known = [...places.keys()];
    // Follows the order of the new list, but takes over the card of an applicant who was already
    // shown.
    this.cards = shown.map((who) => known.find((card) => card.who.id === who.id) ?? this.makeCard(who));
    this.row.children = this.cards;
    if (motion.isReduced) return;
    for (const [card, before] of places) {
      // A card may still be sliding from the last change. Its motion is stopped and its offset
      // cleared, so that the next line measures the real new place.
      stopMotions(card.node);
      card.node.x = 0;
      // Puts the card back where it was seen before. One that moved from 400 to 160 starts with an
      // offset of 240 and slides to 0.
      card.node.x = before - leftEdgeOf(card);
      animate(card.node).to(CARD_MOVE_SECONDS, { x: 0 }, 'cubicOut').start();
    }
  }

  private makeCard(who: TeamMember): ApplicantCard {
    return new ApplicantCard(who, (isWelcome, button) => this.sendAnswer(button, who.id, isWelcome));
  }

  /** Accepts or rejects an applicant, or all of them. The server then sends a new list. */
  private sendAnswer(button: Component, applicantId: string, isWelcome: boolean): void {
    // The answer is sent as 1 to accept and 0 to reject.
    sendRequest(button, this.applicantIds.answer, { strValue: applicantId, intValue: Number(isWelcome) });
  }

  /** Sets whether the server accepts all applicants automatically. */
  private setAutoAccept(isOn: boolean): void {
    // The switch has already turned when the request is sent. Success therefore needs no callback,
    // and the other two outcomes turn it back.
    const back = () => {
      this.auto.on = !isOn;
    };
    sendRequest(
      this.auto,
      this.applicantIds.autoAccept,
      { strValue: this.room.roomId, intValue: Number(isOn) },
      undefined,
      back,
      back,
    );
  }

  private makeArrow(name: string, way: 1 | -1): Button {
    return make(Button, {
      name,
      size: 'small',
      style: { width: 60, paddingHorizontal: 0 },
      children: <SkinPicture skin="arrow" mirrored={way < 0} />,
      // Reads the page at the time of the tap. `showPage` keeps the result in range.
      onTap: () => this.showPage(this.page + way),
    });
  }
}

/**
 * Global coordinates make the places before and after a new layout comparable.
 */
const leftEdgeOf = ({ node }: Component): number => node.toGlobal({ x: 0, y: 0 }).x;

/**
 * The card itself is destroyed at once, so that it no longer takes up room in the row. Only a
 * picture of it fades, and is destroyed at the end. With reduced motion, or if there is no
 * picture, the card just disappears.
 */
function fadeOutCard({ node }: Component): void {
  const image = motion.isReduced ? undefined : addSnapshot(node);
  if (image)
    animate(image)
      .to(CARD_FADE_SECONDS, { alpha: 0 })
      .call(() => image.destroy())
      .start();
  node.destroy();
}
