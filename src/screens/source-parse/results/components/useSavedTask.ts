import { useEffect, useRef, useState } from 'react';
import {
  DownloadStore,
  type DownloadTaskOptions,
  type DownloadTaskStore,
} from '@/screens/download';
import { savableOf } from '../../saving/saveFromTap';

/** The last download started by a view. It is reset when the view shows another URL. */
export function useSavedTask(uri?: string) {
  const [task, setTask] = useState<DownloadTaskStore>();
  const saves = useRef(0);

  const drop = () => {
    saves.current += 1;
    setTask(undefined);
  };
  useEffect(() => drop, [uri]);

  const save = async (options: DownloadTaskOptions): Promise<void> => {
    if (!savableOf([options]).length) return;
    drop();
    const mine = saves.current;
    const created = await DownloadStore.shared().createTask(options);
    // The view may show another URL by the time the album permission is granted.
    if (mine === saves.current) setTask(created);
  };
  return { task, save };
}
