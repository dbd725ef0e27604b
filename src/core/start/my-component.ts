import { Component } from '../../engine/component';
import { EventProxy } from '../events/event-proxy';
import { GlobalConfig } from '../global-config';

/** Base class of the game's components. `Data` is the type of what a component shows. */
export class MyComponent<Data = unknown> extends Component {
  /** Identifies the component's animations, so that all of them can be stopped. */
  readonly uid = GlobalConfig.uid;
  private _dataSource?: Data;
  private _on?: EventProxy;

  get dataSource(): Data | undefined {
    return this._dataSource;
  }

  set dataSource(data: Data | undefined) {
    this._dataSource = data;
    this.updateByDataSource();
  }

  /** Subscriptions to events, which end when the node is destroyed. */
  get on(): EventProxy {
    this._on ??= EventProxy.create(this.node);
    return this._on;
  }

  protected updateByDataSource(): void {}
}
