// Where a site says what its library for assignments needs. This one needs nothing.
define({});
