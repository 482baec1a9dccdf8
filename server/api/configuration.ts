import type { Routes } from '../host/routes.ts';

export default {
  '/api/tamble/main/cc': () => ({}),
} satisfies Routes;
