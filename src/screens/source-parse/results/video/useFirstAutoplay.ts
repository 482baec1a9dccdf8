import { useContext, useEffect, useState } from 'react';
import { PageShown } from '@/components';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';

/**
 * Autoplays the first video of a new result, if the user has enabled that, as soon as he sees it.
 * Must be called by an observer.
 */
export function useFirstAutoplay() {
  const settings = SourceParseSettingsStore.shared();
  const { autoPlay, pendingExtractAutoplay } = settings;
  // The older result of another tab must not start with the new one.
  const [isNew, setNew] = useState(pendingExtractAutoplay);
  const [isLoaded, setLoaded] = useState(false);
  const starts = useContext(PageShown) && autoPlay && pendingExtractAutoplay && isNew;

  useEffect(() => {
    if (!starts || !isLoaded) return;
    setNew(false);
    settings.setPendingExtractAutoplay(false);
  }, [starts, isLoaded]);
  return {
    autoPlay: starts,
    autoplayUserPreference: autoPlay,
    onLoad: () => setLoaded(true),
  };
}
