import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { Foot } from '../../ui/kit/frame';
import { Heading, Panel } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { Steps } from '../../ui/kit/steps';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { stateOf } from '../../ui/rewards/gift-state';
import { Banner } from './banner';
import { ClubView } from './club-view';

const STEPS = ['Tap "Go" and join the club.', 'Come back and claim your gift.'];

/** A gift for joining the host's club. */
export class JoinGameClubView extends ClubView {
  private readonly cells = new GiftCells();
  private readonly action = make(ClaimButton, { grow: 1, onClaim: (button) => this.club.claimJoinGift(button) });

  view = () => (
    <Column gap={20} grow={1}>
      <Banner />
      <RichText look="popup" text={LanguageConst.wxJoinGameClub} />
      <Steps texts={STEPS} />
      <Panel style={{ gap: 8 }}>
        <Heading text="Join Gift" />
        {this.cells}
      </Panel>
      <Foot>
        {this.btnEnter}
        {this.action}
      </Foot>
    </Column>
  );

  protected redraw(): void {
    const state = stateOf(this.club.state()?.joinStatus);
    this.btnEnter.visible = state === 'open';
    this.cells.items = this.club.joinGift();
    this.action.state = state;
  }
}
