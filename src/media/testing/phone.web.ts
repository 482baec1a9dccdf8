// A temporary phone for one test file. Import it before any module of the app.
import '../../../phone/testing/folder.ts';

export * from './localPhone';
