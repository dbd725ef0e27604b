/*
 * Plays the part of a film where none can be shown: a dark sheet counts down five seconds and then
 * reports to the caller. filmOnPage() creates the sheet in the tips layer and hands it the
 * callback. The engine's updates drive the countdown, and both ways out, waiting to the end or
 * closing early, go through end(), which differs only in the value it passes on.
 */
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Column, Row, whole } from '../../ui/kit/box';
import { Veil } from '../../ui/kit/float';
import { RoundButton } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Seconds. */
const LENGTH = 5;

/** In place of a film: a dark sheet that has to be endured for as long. */
class Film extends Component {
  /**
   * Gets true after the full countdown and false after an early close, so a caller can tie a
   * reward to it.
   */
  onEnd?: (isWatched: boolean) => void;
  private left = LENGTH;
  private readonly words = make(Label, { name: 'filmLeft', look: 'heading', color: textColor.ink.text });

  override view = () => {
    this.name = 'film';
    this.style = { ...whole, alignItems: 'center', justifyContent: 'center' };
    return [
      make(Veil, { strength: 0.94 }),
      <Column gap={22} align="center">
        <Icon icon="film" size={150} />
        {this.words}
        <Label look="small" color={textColor.ink.muted} text="A video ad is shown here" />
      </Column>,
      <Row style={{ position: 'absolute', left: 0, right: 14, top: 22, height: 92 }}>
        <RoundButton name="btnCloseFilm" side={{ right: 6 }} onTap={() => this.end(false)}>
          <SkinPicture skin="cross" />
        </RoundButton>
      </Row>,
    ];
  };

  override onLoad(): void {
    appear(this.node, 'veil');
    // Shows the full length from the start; otherwise the label would stay empty until the first
    // update.
    this.count();
  }

  override update(seconds: number): void {
    this.left -= seconds;
    // The text changes only while time is left. A long frame can take the value below 0, for
    // example from 0.1 to -0.4, and this ends the film just as an exact 0 does.
    if (this.left > 0) this.count();
    else this.end(true);
  }

  private count(): void {
    this.words.text = `Your reward comes in ${Math.ceil(this.left)} s`;
  }

  private end(isWatched: boolean): void {
    // The sheet goes first and the callback follows, so whatever the caller opens next doesn't
    // meet the old sheet.
    this.destroy();
    this.onEnd?.(isWatched);
  }
}

/** Where no films are at hand. Whoever closes it early has watched none. */
export function filmOnPage(_id: string, done: (isWatched: boolean) => void): void {
  // LayerManager may have no instance yet. In that case the film counts as not watched, and done
  // is called synchronously.
  const layer = LayerManager.instance?.TipsLayer;
  if (layer) layer.children = make(Film, { onEnd: done });
  else done(false);
}
