/*
 * Shows the gift for joining a club, with the steps that lead to it. `redraw` takes the join
 * status from the club and switches between two looks: a button that enters the club while the
 * gift is open, and a claim button from then on. The claim itself is left to the club.
 */
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { Steps } from '../../ui/kit/steps';
import { textColor } from '../../ui/kit/theme';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { stateOf } from '../../ui/rewards/gift-state';
import { Banner } from './banner';
import { ClubView } from './club-view';

const STEPS = ['Tap "Go" and join the club.', 'Come back and claim your gift.'];

/** Page with the gift for joining the host's club. */
export class JoinGameClubView extends ClubView {
  private readonly cells = new GiftCells();
  private readonly incomplete = make(Label, { color: textColor.vellum.muted, text: 'Incomplete' });
  private readonly action = make(ClaimButton, { grow: 1, onClaim: (button) => this.club.claimJoinGift(button) });

  view = () => (
    <Column gap={20} grow={1}>
      <Banner />
      <RichText look="popup" text={LanguageConst.wxJoinGameClub} />
      <Steps texts={STEPS} />
      <Panel style={{ gap: 8 }}>
        <Heading text="Join Gift">{this.incomplete}</Heading>
        {this.cells}
      </Panel>
      <Foot>
        <Row grow={1} justify="center">
          {this.btnEnter}
          {this.action}
        </Row>
      </Foot>
    </Column>
  );

  protected redraw(): void {
    // The club may have no state yet, in which case `stateOf` gets undefined.
    const state = stateOf(this.club.state()?.joinStatus);
    const isOpen = state === 'open';
    // The enter button and the "Incomplete" label go together, and the claim button is their
    // opposite, so the foot holds exactly one of the two buttons.
    this.btnEnter.visible = this.incomplete.visible = isOpen;
    this.action.visible = !isOpen;
    this.cells.items = this.club.joinGift();
    // Set for claimed gifts too, as the claim button stays visible after the claim.
    this.action.state = state;
  }
}
