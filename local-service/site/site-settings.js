// The site's settings for its own pages. This one sets none, so ours go by their defaults.
