import { useEffect, useRef, useState } from 'react';
import {
  DownloadStore,
  type DownloadTaskOptions,
  type DownloadTaskStore,
} from '@/screens/download';
import { savableOf } from '../../saving/saveFromTap';

/** The download that a view started last, for as long as the view shows the same medium. */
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
    // The user may have gone on to another medium while the phone asked for its album.
    if (mine === saves.current) setTask(created);
  };
  return { task, save };
}
