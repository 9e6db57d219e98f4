export { default as SelectTokenStreamlineScreen } from './consolidate/SelectTokenStreamlineScreen'
export { default as StreamlineScreen } from './consolidate/StreamlineScreen'
export { default as WhyStreamlineScreen } from './consolidate/WhyStreamlineScreen'
