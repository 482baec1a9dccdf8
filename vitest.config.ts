import { defineConfig, mergeConfig } from 'vitest/config';
import vite from './vite.config.ts';

export default defineConfig((env) =>
  mergeConfig(vite(env), {
    resolve: { mainFields: ['browser', 'module', 'main'] },
    test: {
      projects: [
        {
          extends: true,
          test: {
            name: 'unit',
            include: ['{src,pages,phone,server,scripts}/**/*.test.{ts,tsx}'],
            environment: 'happy-dom',
            // Some start a phone, a server or FFmpeg; they must not fail because the machine is busy.
            testTimeout: 120_000,
            hookTimeout: 120_000,
            expect: { poll: { timeout: 20_000 } },
            server: { deps: { inline: [/react-native/, /@react-navigation/] } },
          },
        },
        {
          test: {
            name: 'journeys',
            include: ['e2e/**/*.test.ts'],
            environment: 'node',
            globalSetup: ['e2e/support/setup.ts'],
            setupFiles: ['e2e/support/failures.ts'],
            // Generous: a busy machine is no fault of the app.
            testTimeout: 180_000,
            hookTimeout: 180_000,
            expect: { poll: { timeout: 20_000 } },
          },
        },
      ],
    },
  }),
);
