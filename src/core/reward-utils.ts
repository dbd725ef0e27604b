export interface Reward {
  tempId: string;
  count: number;
}

export class RewardUtils {
  /** Converts a table's list of [item, count] to rewards. */
  static getRewardInfo(awards: readonly (readonly (string | number)[])[] | null | undefined): Reward[] {
    return (awards ?? []).map(([tempId, count]) => ({ tempId: String(tempId), count: Number(count) }));
  }
}
