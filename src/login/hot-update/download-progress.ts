import { LoadingProgress } from '../loading/loading-progress';

/** Seconds for which each tip is shown. */
const TIP_SECONDS = 5;

/** Progress bar of an update. Shows how much has been downloaded, while the loading screen can only guess. */
export class DownloadProgress extends LoadingProgress {
  override onLoad(): void {
    super.onLoad();
    this.schedule(() => this.showNextTip(), TIP_SECONDS);
  }

  override update(): void {}

  show(percent: number, text = `${percent.toFixed(2)}%`): void {
    this.progressBar.part = percent / 100;
    this.progressBar.text = text;
    this.visible = true;
  }
}
