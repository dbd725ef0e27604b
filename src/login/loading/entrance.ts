interface Doors {
  openRoleDialog: () => void;
  enter: () => void;
}

/**
 * The game loads while the account logs in and the player chooses a character: whatever comes first waits for the
 * other. Each door is opened once at most.
 */
export class Entrance {
  private loadingConfigEnd = false;
  private loadingEnd = false;
  private isLoginAuth = false;
  private hasRole = false;
  private isAsked = false;
  /** The server has been asked to let the character in. */
  isEntered = false;

  /** After a lost connection all is loaded, and the character is known. */
  constructor(
    private readonly doors: Doors,
    private readonly isReconnect = false,
  ) {}

  get isAuthenticated(): boolean {
    return this.isLoginAuth;
  }

  /** The tables are there: what a role dialog shows stands in them. */
  onTables(): void {
    this.loadingConfigEnd = true;
    this.goOn();
  }

  onLoaded(): void {
    this.loadingEnd = true;
    this.goOn();
  }

  onAuthenticated(hasRole: boolean): void {
    this.isLoginAuth = true;
    this.hasRole = hasRole || this.isReconnect;
    this.goOn();
  }

  /** The player may go on choosing: what he has chosen waits for the next login. */
  onLost(): void {
    this.isLoginAuth = this.isAsked = this.isEntered = false;
  }

  onRoleChosen(): void {
    this.hasRole = true;
    this.goOn();
  }

  private goOn(): void {
    if (!this.isLoginAuth || this.isEntered) return;
    if (this.hasRole) {
      this.isEntered = this.loadingEnd || this.isReconnect;
      if (this.isEntered) this.doors.enter();
    } else if (this.loadingConfigEnd && !this.isAsked) {
      this.isAsked = true;
      this.doors.openRoleDialog();
    }
  }
}
