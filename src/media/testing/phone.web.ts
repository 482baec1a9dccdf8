// A phone for one test file, which goes with it. To be imported before anything of the app.
import '../../../phone/testing/folder.ts';

export * from './localPhone';
