/*
 * Moves the guide's overlay around three buttons in a circle. A tap stores the next step, and
 * `lateUpdate` looks up the button of that step by its name and points the overlay at it.
 */
import { Main } from '../../src/core/start/main';
import { make } from '../../src/engine/make';
import { GuideOverlay } from '../../src/hud/guide/guide-overlay';
import { findTarget } from '../../src/hud/guide/targets';
import { Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

/** The guide's hand, which points from one button to the next. */
class GuidePage extends Column {
  private readonly overlay = make(GuideOverlay, {});
  private step = 0;

  view = () => {
    this.style = { flexGrow: 1, justifyContent: 'space-between', alignItems: 'center', padding: 40 };
    return [0, 1, 2].map((i) => (
      <Button
        name={`guided${i}`}
        text={['High', 'Between', 'Low'][i]!}
        look="primary"
        onTap={() => this.turnTo(i + 1)}
      />
    ));
  };

  onLoad(): void {
    // The guide dims the whole screen, so it isn't part of the page.
    Main.instance!.layers.TipsLayer.children = this.overlay;
    this.turnTo(0);
  }

  /**
   * The overlay hangs in `TipsLayer`, so it doesn't go away with the page and has to be destroyed
   * here.
   */
  onDestroy(): void {
    this.overlay.destroy();
  }

  lateUpdate(): void {
    // Looked up on every update, so the hand follows a button that the layout has moved.
    this.overlay.pointAt(findTarget(`guided${this.step}`));
  }

  private turnTo(i: number): void {
    // The last button passes 3, which wraps to 0, the first button.
    this.step = i % 3;
    this.overlay.setText('Tap it, and see where the hand goes next.', pictureUrl('npchead/human1'), false);
  }
}

export const page: Page = { title: 'Guide', place: 63, make: () => <GuidePage /> };
