interface EntranceActions {
  openRoleDialog: () => void;
  enter: () => void;
}

/**
 * Coordinates loading, login and the choice of a character, which run at the same time. Opens the character dialog and
 * enters the game as soon as everything for that is ready, once for each login.
 */
export class Entrance {
  private loadingConfigEnd = false;
  private loadingEnd = false;
  private isLoginAuth = false;
  private hasRole = false;
  private isAsked = false;
  /** Whether the server has been asked to let the character in. */
  isEntered = false;

  /** `isReconnect`: after a lost connection, everything is loaded and the character is known. */
  constructor(
    private readonly actions: EntranceActions,
    private readonly isReconnect = false,
  ) {}

  get isAuthenticated(): boolean {
    return this.isLoginAuth;
  }

  /** Called when the design tables are loaded. The character dialog needs them. */
  onTablesLoaded(): void {
    this.loadingConfigEnd = true;
    this.continueEntering();
  }

  onPoolsLoaded(): void {
    this.loadingEnd = true;
    this.continueEntering();
  }

  onAuthenticated(hasRole: boolean): void {
    this.isLoginAuth = true;
    this.hasRole = hasRole || this.isReconnect;
    this.continueEntering();
  }

  /**
   * Called when the connection is lost. The player can go on choosing a character: the choice is used after the next
   * login.
   */
  onConnectionLost(): void {
    this.isLoginAuth = this.isAsked = this.isEntered = false;
  }

  onRoleChosen(): void {
    this.hasRole = true;
    this.continueEntering();
  }

  private continueEntering(): void {
    if (!this.isLoginAuth || this.isEntered) return;
    if (this.hasRole) {
      this.isEntered = this.loadingEnd || this.isReconnect;
      if (this.isEntered) this.actions.enter();
    } else if (this.loadingConfigEnd && !this.isAsked) {
      this.isAsked = true;
      this.actions.openRoleDialog();
    }
  }
}
