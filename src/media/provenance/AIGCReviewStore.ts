import { MainConfigStore } from '@/services/config';
import { single } from '@/services/single';

/**
 * Whether saved AI-generated content has to be marked as such: while an app store reviews the app.
 */
export class AIGCReviewStore {
  static readonly shared = single(() => new AIGCReviewStore());

  get isReviewMode(): boolean {
    return MainConfigStore.shared().isReviewing;
  }

  get shouldAddImplicitMetadata(): boolean {
    return this.isReviewMode;
  }
}
