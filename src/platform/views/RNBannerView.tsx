/*
 * Uses the native banner if the ad module exists on loading, and otherwise renders nothing.
 */
import type { ComponentType } from 'react';
import { requireNativeComponent } from 'react-native';
import { module } from '../module';
import type { RNBannerViewProps } from './bannerProps';

export const RNBannerView: ComponentType<RNBannerViewProps> = module('RNGroMoreAd')
  ? requireNativeComponent<RNBannerViewProps>('RNBannerView')
  : () => null;
