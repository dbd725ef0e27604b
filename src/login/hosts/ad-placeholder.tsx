/*
 * Stands in for a video ad with a five-second countdown on a dark screen. The function at the end
 * puts the placeholder into the tips layer and passes the caller's callback on as onEnd. From then
 * on update() counts down, and either the end of the countdown or the close button leads to
 * endAd(), which removes the screen and reports whether the player waited long enough.
 */
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { RoundButton } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Veil } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';

/** Seconds that the placeholder for a video ad lasts. */
const AD_SECONDS = 5;

/** Placeholder for a video ad: a dark screen with a countdown. */
class AdPlaceholder extends Component {
  onEnd?: (isWatched: boolean) => void;
  /**
   * Seconds still to wait, as a fraction. It falls by the time passed in each update, so the
   * length doesn't depend on the frame rate.
   */
  private left = AD_SECONDS;
  private readonly words = make(Label, { name: 'filmLeft', look: 'heading', color: textColor.ink.text });

  override view = () => {
    this.name = 'film';
    this.style = { ...fillParent, alignItems: 'center', justifyContent: 'center' };
    return [
      make(Veil, { strength: 0.94 }),
      <Column gap={22} align="center">
        <Icon icon="film" size={150} />
        {this.words}
        <Label look="small" color={textColor.ink.muted} text="A video ad is shown here" />
      </Column>,
      <Row style={{ position: 'absolute', left: 0, right: 14, top: 22, height: 92 }}>
        <RoundButton name="btnCloseFilm" side={{ right: 6 }} onTap={() => this.endAd(false)}>
          <SkinPicture skin="cross" />
        </RoundButton>
      </Row>,
    ];
  };

  override onLoad(): void {
    appear(this.node, 'veil');
    // Fills the label at once, as it has no text until the first countdown step.
    this.updateCountdown();
  }

  override update(seconds: number): void {
    this.left -= seconds;
    if (this.left > 0) this.updateCountdown();
    else this.endAd(true);
  }

  private updateCountdown(): void {
    // Rounding up keeps the text from reaching 0: with 4.98 s left it says 5, with 0.3 s left it
    // says 1, and at 0 or below update() ends the ad instead.
    this.words.text = `Your reward comes in ${Math.ceil(this.left)} s`;
  }

  private endAd(isWatched: boolean): void {
    // Removed before the callback runs, so the caller's code starts with the placeholder already
    // gone.
    this.destroy();
    this.onEnd?.(isWatched);
  }
}

/** Shows a placeholder on hosts without video ads. `done` gets false if the player closes the placeholder early. */
export function showAdPlaceholder(_id: string, done: (isWatched: boolean) => void): void {
  // Without a layer nothing can be shown, so the callback gets false at once, before this function
  // returns. The caller gets an answer in both cases.
  const layer = LayerManager.instance?.TipsLayer;
  if (layer) layer.children = make(AdPlaceholder, { onEnd: done });
  else done(false);
}
